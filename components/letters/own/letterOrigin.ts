import type { ReturnPlace } from '@/domain/records/letters/draft'

/** The parameters by which a letter's screen knows the list that it was opened in. */
export type OriginParams = {
  mailbox?: string
  /** "person" on the page of `personId`, among the letters that `filter` shows there. */
  from?: string
  personId?: string
  filter?: string
}

export const MAILBOX_PATH = '/(tabs)/calendar'

/** The list that a letter was opened in, if it was opened in one. */
export type Origin = Omit<ReturnPlace, 'editId'> | null

export function originOf({ mailbox, from, personId, filter }: OriginParams): Origin {
  if (from === 'person' && personId) {
    return { pathname: '/people/add', params: { id: personId, tab: 'letters', ...(filter && { filter }) } }
  }
  const isMailbox = mailbox === 'sent' || mailbox === 'scheduled' || mailbox === 'draft'
  return isMailbox ? { pathname: MAILBOX_PATH, params: { mailbox } } : null
}

/** What a step to another letter passes on. */
export const originParams = ({ mailbox, from, personId, filter }: OriginParams) => ({
  ...(mailbox && { mailbox }),
  ...(from === 'person' && personId && { from, personId, ...(filter && { filter }) }),
})

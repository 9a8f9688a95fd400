/*
 * Decides which tab a person page opens on and which letters it lists first, both from the page's
 * parameters. A parameter counts only if it names a known key; otherwise a default steps in.
 */
import type { PersonParams } from '@/components/people/form/personForm'
import type { PersonMailKey } from '@/domain/mailbox/personMail'

const MEMO = { key: 'memo', label: '메모' } as const
const ALBUM = { key: 'album', label: '앨범' } as const
const BASIC = { key: 'basic', label: '소개' } as const

/** In groups, which a dot parts. */
export const PERSON_TABS = [
  [{ key: 'letters', label: '편지' }],
  [{ key: 'style', label: '말투' }, MEMO, { key: 'memory', label: '기억' }, ALBUM],
  [BASIC],
] as const
/** Of someone who is being added. */
export const NEW_PERSON_TABS = [[MEMO, ALBUM], [BASIC]] as const

export type PersonTab = (typeof PERSON_TABS)[number][number]['key']

export function firstTab({ id, tab, go, focusNote }: PersonParams): PersonTab {
  // For example, tab 'memo' with go 'style' gives 'style', while tab 'album' stays 'album'.
  // Without an id there is no 'style' tab, so the same wish falls through to the default below.
  const wanted = go === 'style' && tab !== 'album' && tab !== 'letters' ? go : tab
  const tabs = (id ? PERSON_TABS : NEW_PERSON_TABS).flat()
  return tabs.find(({ key }) => key === wanted)?.key ?? (focusNote ? 'memo' : 'basic')
}

const MAIL_KEYS: readonly PersonMailKey[] = ['받은', '보낸', '보낼', '임시', '별']

/** Without one, the page shows the first letters that there are. */
export const firstLetters = ({ tab, filter }: PersonParams): PersonMailKey | undefined =>
  MAIL_KEYS.find(key => key === filter) ?? (tab === 'letters' ? undefined : '받은')

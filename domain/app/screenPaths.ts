// The screens that pushes and the list of notifications both lead to.

type Id = string | number
const encoded = encodeURIComponent

export const ALIVE_CHECK_PATH = '/settings/death-confirm'
/** Where the choice of guardians opens by itself. */
export const NEW_GUARDIAN_PATH = '/legacy/disclosure?go=add'
export const LEDGER_PATH = '/settings/points?tab=all'

/** The ledger with those entries marked that have one of the reasons, and the id as their own or their letter's. */
export const ledgerPath = (id: Id, reasons: string) =>
  `${LEDGER_PATH}&highlight=${encoded(id)}&highlightReason=${reasons}`
export const deliveryCostsPath = (letterId: Id) =>
  ledgerPath(letterId, 'letter_send,delivery_reward,narration_generation')

export const ownLetterPath = (id: Id) => `/receive/preview?id=${encoded(id)}`
export const receivedLetterPath = (id: Id) => `/memorial/${encoded(id)}`
export const systemLetterPath = (id: Id) => `/notice/${encoded(id)}`
export const noticeSharePath = (token: Id) => `/notice-share/${encoded(token)}`
export const joinPath = (id: Id) => `/people/join?id=${encoded(id)}`
export const personPath = (id: Id) => `/people/add?id=${encoded(id)}`

/** The token of a link is the key to a letter, a will or a list of numbers, so no report may hold it. */
export const withoutLinkToken = (path: string) => path.replace(/^(\/(?:l|lg|notice-share))\/.*/, '$1')

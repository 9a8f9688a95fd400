/** Another user's list of those to be told of their death, shared beforehand with the user as their guardian. */
export type NoticeShare = {
  /** Opens the list. */
  token: string
  ownerName: string
  createdAt: string
}

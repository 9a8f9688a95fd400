/** One entry of the ml ledger: positive when earned, negative when spent. */
export type PointTransaction = {
  id: string
  reason: string
  amount: number
  label: string
  detail?: string
  createdAt: string
  messageId?: string
  recipientId?: string
  recipientName?: string
  recipientAvatarUrl: string | null
  /** State of the greeting that an invitation reward offers; "sent" once it has gone out. */
  inviteWelcome?: string
  inviteJoinId?: string
  inviteRecipientId?: string
}

import type { Gender } from '@/domain/records/account/user'

/** What a linked person keeps in their own account and the user's record lacks ("fill") or has differently ("change"). */
type SyncOffer = { status: string }

export type RecipientInviteInfo = {
  status: 'active' | 'inactive' | 'not_installed' | 'no_contact'
  channels: { sms: boolean; email: boolean; share: boolean }
  lastInvite: { sms?: string; smsApp?: string; email?: string; share?: string }
  preview: {
    sms: { subject: string; text: string }
    email: { subject: string; text: string }
    share: { text: string }
  }
  to: { sms?: string | null; email?: string | null }
  emailSync?: SyncOffer & { emailMasked?: string }
  birthdateSync?: SyncOffer & { birthdateMasked?: string }
  avatarSync?: SyncOffer & { newAvatarUrl?: string }
}

/** Someone who joined through the user's link and is not yet among the user's people. */
export type InviteJoin = { id: string; name: string; createdAt: string; gender?: Gender | null }
export type InviteJoinDetail = InviteJoin & { phone?: string | null }

export type InviteLink = { code: string; text: string }

/** An invitation that someone has sent to the user. */
export type ReceivedInvite = {
  /** "ready" while the user may accept it, else "already", "not_for_you" or "gone". */
  status: string
  inviter?: { name: string; avatarUrl: string | null }
}

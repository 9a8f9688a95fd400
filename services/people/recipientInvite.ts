import type { InviteJoin, InviteJoinDetail, InviteLink, RecipientInviteInfo } from '@/domain/records/people/invite'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { refusalOf } from '@/services/refusal'

const SEND_ERRORS = ['cooldown', 'daily_limit', 'no_contact', 'not_found', 'send_failed'] as const
export type InviteSendResult = { ok: true } | { ok: false; error: (typeof SEND_ERRORS)[number] | 'unknown' }

const { recipients, me } = ENDPOINTS

/** For writes that nobody waits for. */
const attempt = async (path: string, body: object) => {
  await api.post(path, body).catch(() => {})
}

/** Takes over what a linked person keeps in their own account; gives the new value, or null when that failed. */
const apply = <Field extends string>(path: string, field: Field): Promise<string | null> =>
  api.post<Partial<Record<Field, string | null>>>(path, {}).then(
    ({ data }) => data[field] ?? null,
    () => null,
  )

/** Greets someone who came here through the user: one of their people, or whoever an entry of the ledger is about. */
export const greetNewcomer = (named: { txId: string } | { recipientId: string }): Promise<'sent' | 'already' | false> =>
  api.post<{ already?: boolean }>(me.inviteWelcome, named).then(
    ({ data }) => (data.already ? 'already' : 'sent'),
    () => false,
  )

/** Invites the user's people to the app, and follows who joins. */
export const recipientInviteService = {
  info: async (id: string) => (await api.get<RecipientInviteInfo>(recipients.invite(encodeURIComponent(id)))).data,
  /** Has the server send an invitation. */
  send: async (id: string, channel: 'email'): Promise<InviteSendResult> => {
    try {
      await api.post(recipients.invite(encodeURIComponent(id)), { channel })
      return { ok: true }
    } catch (error) {
      const code = refusalOf(error).error
      return { ok: false, error: SEND_ERRORS.find(known => known === code) ?? 'unknown' }
    }
  },
  /** Tells the server of an invitation that the phone sent. */
  record: (id: string, channel: 'sms_app' | 'share') => attempt(recipients.invite(encodeURIComponent(id)), { channel }),

  applyEmailSync: (id: string) => apply(recipients.emailSyncApply(encodeURIComponent(id)), 'email'),
  dismissEmailSync: (id: string) => attempt(recipients.emailSyncDismiss(encodeURIComponent(id)), {}),
  applyBirthdateSync: (id: string) => apply(recipients.birthdateSyncApply(encodeURIComponent(id)), 'birthdate'),
  dismissBirthdateSync: (id: string) => attempt(recipients.birthdateSyncDismiss(encodeURIComponent(id)), {}),
  applyAvatarSync: (id: string) => apply(recipients.avatarSyncApply(encodeURIComponent(id)), 'avatarUrl'),
  dismissAvatarSync: (id: string) => attempt(recipients.avatarSyncDismiss(encodeURIComponent(id)), {}),

  openLink: async () => (await api.get<InviteLink>(me.inviteLink)).data,
  recordOpenShare: (code: string) => attempt(me.inviteLinkShared, { code }),
  joins: async () => (await api.get<{ joins?: InviteJoin[] }>(me.inviteJoins)).data.joins ?? [],
  /** Null when the person was added meanwhile. */
  joinDetail: (id: string): Promise<InviteJoinDetail | null> =>
    api.get<InviteJoinDetail>(me.inviteJoin(encodeURIComponent(id))).then(
      ({ data }) => data,
      () => null,
    ),
  /** Greets a person whose joining earned the user ml, named by that entry of the ledger. */
  sendWelcome: (txId: string) => greetNewcomer({ txId }),
}

import type {
  ProfileFields,
  SignatureList,
  SignatureRecord,
  User,
  VoiceList,
  VoiceRecord,
} from '@/domain/records/account/user'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import type { GlyphSet } from '@/formats/glyphSet'
import type { Signature } from '@/formats/signature'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateAvatar, toAbsolute, toRelative } from '@/services/media/mediaPaths'
import { tellPictureLeftOut } from '@/services/media/pictureLeftOut'
import { uploadAvatar, uploadLocalFile } from '@/services/media/upload'
import { from } from '@/services/onPresent'

const CONTACTS_TIMEOUT_MS = 30_000

type UserUpdateResult = {
  user: User
  grantedWordsMilestones: number[]
  /** How many frequent words earned ml with this save, and how much. */
  grantedWords: number
  grantedWordsMl: number
}

/** What a withdrawal would end. */
export type WithdrawSummary = {
  messages: number
  scheduled: number
  drafts?: number
  /** Letters from others, which go with the account. */
  received?: number
  delivered?: number
  guardians?: number
  veluMl: number
  hasVoice?: boolean
  /** Days in which signing in again cancels the withdrawal. */
  graceDays: number
  /** What was left has been handed over already: nothing of it ends, and the number is free at once. */
  isReleased?: boolean
  /** "trigger_active" while a death confirmation is under way. */
  blockedReason?: string
}

/** The user's e-mail addresses besides the primary one. */
type OtherEmails = { others: string[] }

export type WordCheck = { ok: boolean; message?: string; fit?: string; reason?: string }
export type WordCandidate = { word: string; count: number }

/** Reads an answer that shows the user, whose avatar is a relative path there. */
const withUser = async <T extends { user: User }>(answer: Promise<{ data: T }>) => {
  const { data } = await answer
  return { ...data, user: hydrateAvatar(data.user) }
}
const userOf = async (answer: Promise<{ data: { user: User } }>): Promise<User> => (await withUser(answer)).user

const withVoices = <T extends { voices: VoiceRecord[] }>(answer: T) => ({
  ...answer,
  voices: answer.voices.map(voice => ({ ...voice, audioUrl: toAbsolute(voice.audioUrl) })),
})

/** The account of the signed-in user. */
export const userService = {
  me: (options?: { timeout: number }) => userOf(api.get(ENDPOINTS.me.get, options)),
  /**
   * A new picture that can't be uploaded holds nothing else up: the old one stays, and the user is told. A patch with
   * lists names the `known` user from whose lists it was made.
   */
  update: async (patch: Partial<ProfileFields>, known?: User): Promise<UserUpdateResult> => {
    const avatarUrl = await uploadAvatar(patch.avatarUrl, 'user')
    const { data } = await api.patch<Partial<UserUpdateResult> & { user: User }>(
      ENDPOINTS.me.update,
      { ...patch, avatarUrl },
      { params: known && from(known) },
    )
    if (patch.avatarUrl && !avatarUrl) tellPictureLeftOut()
    return {
      user: hydrateAvatar(data.user),
      grantedWordsMilestones: data.grantedWordsMilestones ?? [],
      grantedWords: data.grantedWords ?? 0,
      grantedWordsMl: data.grantedWordsMl ?? 0,
    }
  },
  /** Removes the account of someone who is too young for the app. */
  reportUnderage: async (birthdate: string) => {
    await api.post(ENDPOINTS.me.underage, { birthdate })
  },
  withdrawSummary: async () => (await api.get<WithdrawSummary>(ENDPOINTS.me.withdrawSummary)).data,
  withdraw: async (options: { deleteDelivered: boolean; notifyGuardians: boolean }) => {
    await api.post(ENDPOINTS.me.withdraw, options)
  },

  /** Whether a frequent word may be saved, at the position of the one it replaces, if any. */
  checkWord: async (word: string, index: number | null = null) =>
    (await api.post<WordCheck>(ENDPOINTS.me.wordCheck, { word, index: index ?? undefined })).data,
  frequentWordCandidates: async () => {
    const { data } = await api.get<{ enabled?: boolean; candidates?: WordCandidate[] }>(
      ENDPOINTS.me.frequentWordCandidates,
    )
    return { enabled: data.enabled === true, candidates: Array.isArray(data.candidates) ? data.candidates : [] }
  },

  requestEmailCode: async (email: string) =>
    (await api.post<{ devCode?: string }>(ENDPOINTS.me.emailRequest, { email })).data,
  verifyEmailCode: (code: string) => userOf(api.post(ENDPOINTS.me.emailVerify, { code }, { once: true })),
  getEmails: async () => (await api.get<OtherEmails>(ENDPOINTS.me.emails)).data,
  setPrimaryEmail: (email: string) =>
    withUser(api.post<OtherEmails & { user: User }>(ENDPOINTS.me.emailPrimary, { email })),
  removeEmail: (email: string) => withUser(api.post<OtherEmails & { user: User }>(ENDPOINTS.me.emailRemove, { email })),

  getVoices: async (): Promise<VoiceList> => {
    const { data } = await api.get<VoiceList>(ENDPOINTS.me.voices.get)
    return { ...withVoices(data), activeId: data.activeId ?? null }
  },
  addVoice: async (uri: string, duration: number) => {
    const audioUrl = toRelative(await uploadLocalFile(uri))
    const answer = api.post<VoiceList & { user: User }>(
      ENDPOINTS.me.voices.create,
      { audioUrl, duration },
      { once: true },
    )
    return withVoices(await withUser(answer))
  },
  selectVoice: (id: string) => userOf(api.post(ENDPOINTS.me.voices.select(encodeURIComponent(id)))),
  deleteVoiceRecord: async (id: string) => {
    const path = ENDPOINTS.me.voices.delete(encodeURIComponent(id))
    return withVoices(await withUser(api.delete<{ user: User; voices: VoiceRecord[] }>(path, { once: true })))
  },

  getSignatures: async () => (await api.get<SignatureList>(ENDPOINTS.me.signatures.get)).data,
  addSignature: (signature: Signature) =>
    withUser(api.post<SignatureList & { user: User }>(ENDPOINTS.me.signatures.create, { signature }, { once: true })),
  selectSignature: (id: string) => userOf(api.post(ENDPOINTS.me.signatures.select(encodeURIComponent(id)))),
  deleteSignatureRecord: (id: string) =>
    withUser(
      api.delete<{ user: User; signatures: SignatureRecord[] }>(
        ENDPOINTS.me.signatures.delete(encodeURIComponent(id)),
        { once: true },
      ),
    ),

  getHandwriting: async () => (await api.get<{ handwriting: GlyphSet | null }>(ENDPOINTS.me.handwriting)).data,
  saveHandwriting: (handwriting: GlyphSet) => userOf(api.put(ENDPOINTS.me.handwriting, { handwriting })),
  setHandwritingOn: (on: boolean) => userOf(api.patch(ENDPOINTS.me.handwriting, { on })),
  deleteHandwriting: () => userOf(api.delete(ENDPOINTS.me.handwriting)),
  setStationery: (id: string) => userOf(api.put(ENDPOINTS.me.stationery, { id })),

  setPhoneDiscoverable: (enabled: boolean) => userOf(api.put(ENDPOINTS.me.phoneDiscoverable, { enabled })),
  setShareEmail: (enabled: boolean) => userOf(api.put(ENDPOINTS.me.shareEmail, { enabled })),
  setShareBirthdate: (enabled: boolean) => userOf(api.put(ENDPOINTS.me.shareBirthdate, { enabled })),
  /** Takes hashes of the numbers in the phone's address book, never the numbers. */
  syncContacts: (hashes: string[]) =>
    userOf(api.post(ENDPOINTS.me.contactsSync, { hashes }, { timeout: CONTACTS_TIMEOUT_MS })),

  /** The entries since a moment, or a page of those before one, newest first. `next` is before when there are more. */
  pointTransactions: async (span: { since?: string; before?: string } = {}) => {
    type Page = { transactions: PointTransaction[]; next?: string | null }
    const { data } = await api.get<Page>(ENDPOINTS.me.pointTransactions, { params: span })
    const entries = data.transactions.map(entry => ({
      ...entry,
      recipientAvatarUrl: toAbsolute(entry.recipientAvatarUrl) ?? null,
    }))
    return { entries, next: data.next ?? undefined }
  },
}

import { CanceledError } from 'axios'
import { fileExists } from '@/device/storage/files'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import type { Attachment, NarrationStart, NarrationStatus } from '@/domain/records/letters/media'
import type { ComposeDraft, LetterRecipient, Message } from '@/domain/records/letters/message'
import { withPhoneOnDemand } from '@/services/account/phoneOnDemand'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { toAbsolute, toRelative } from '@/services/media/mediaPaths'
import { POSTCARD_RAW_VIDEO_BYTES, UploadError, uploadLocalFileFull } from '@/services/media/upload'
import { isUnanswered, refusalOf } from '@/services/refusal'
import { currentSession } from '@/services/session'
import { hydrateExtras, hydrateLinkPreview, hydrateNarration } from './letterMedia'
import { linkPreviewFromDevice } from './linkPreview'

/** The server cuts a postcard's video before it answers. */
const POSTCARD_VIDEO_TIMEOUT_MS = 180_000

/** A letter as the server answers it: empty lists may be missing. */
type MessageAnswer = Omit<Message, 'attachments' | 'recipients'> & {
  attachments?: Attachment[]
  recipients?: LetterRecipient[]
}

export type SavedMessage = Message & {
  storageFeeMl?: number
  /** "content" when an update changed more than the delivery. */
  changeKind?: string
  /** How many attachments the saved letter lacks because their files were gone from the device. */
  droppedAttachments: number
}

/**
 * What the keys of a save are for is told in `server/letters/writing/saves.ts`. `once` wouldn't do: by the next try the
 * letter may have been edited, or the app started anew.
 */
export const newSaveKey = () => `${Date.now()}-${Math.random()}`

/** Media that are still on the device could not be uploaded, so the letter was not saved. */
export class AttachmentUploadError extends Error {
  constructor(readonly reason?: UploadError['reason']) {
    super('attachment_upload_failed')
  }
}

const hydrate = (message: MessageAnswer): Message => ({
  ...hydrateExtras(message),
  // None for letters that are older than versions: another device that saves one gives it one.
  version: message.version ?? message.saveKey ?? '',
  attachments: (message.attachments ?? []).map(item => ({
    ...item,
    url: toAbsolute(item.url),
    thumbUrl: toAbsolute(item.thumbUrl) || null,
  })),
  recipients: (message.recipients ?? []).map(recipient => ({
    ...recipient,
    avatarUrl: toAbsolute(recipient.avatarUrl) || null,
  })),
})

/** What is there in place of the letter that a refused save began from. */
export function presentLetter(error: unknown): Message | undefined {
  const { present } = refusalOf<MessageAnswer>(error)
  return present && hydrate(present)
}

async function uploadAttachments(attachments: Attachment[], isPostcard: boolean): Promise<Attachment[]> {
  let failure: AttachmentUploadError | undefined
  const upload = async (item: Attachment): Promise<Attachment | null> => {
    const keepVideoUnderBytes = isPostcard && item.type === 'video' ? POSTCARD_RAW_VIDEO_BYTES : undefined
    try {
      const { url, thumbUrl, width, height } = await uploadLocalFileFull(item.url, { keepVideoUnderBytes })
      return { ...item, url: toRelative(url), thumbUrl: toRelative(thumbUrl) || null, width, height }
    } catch (error) {
      if (await fileExists(item.url)) {
        console.warn('[messages] 첨부 업로드 실패:', error)
        failure = new AttachmentUploadError(error instanceof UploadError ? error.reason : failure?.reason)
      }
      return null
    }
  }
  const uploaded = await Promise.all(attachments.map(upload))
  if (failure) {
    console.warn('[messages] 올리지 못한 첨부가 있어 편지를 저장하지 않는다')
    throw failure
  }
  return uploaded.filter(item => item !== null)
}

/** By the key of a save, its tries that got no answer: one that is still on its way must not undo a newer one. */
const unheard = new Map<string, string[]>()

async function save(
  method: 'post' | 'patch',
  path: string,
  letter: ComposeDraft,
  from?: string,
): Promise<SavedMessage> {
  const { linkPreview, postcard, attachments = [] } = letter
  const session = currentSession()
  const uploaded = await uploadAttachments(attachments, !!postcard)
  // Who has signed in meanwhile must not find somebody else's letter among their own.
  if (session !== currentSession()) throw new CanceledError('signed_out')
  const body: ComposeDraft = {
    ...letter,
    linkPreview: linkPreview && { ...linkPreview, image: toRelative(linkPreview.image) || null },
    attachments: letter.attachments && uploaded,
  }
  const timeout = postcard && uploaded.some(item => item.type === 'video') ? POSTCARD_VIDEO_TIMEOUT_MS : undefined
  const { saveKey } = letter
  const tryKey = newSaveKey()
  const overtaken = [saveKey, from].flatMap(key => unheard.get(key ?? '') ?? [])
  const { data } = await withPhoneOnDemand(() =>
    api[method]<{ message: MessageAnswer; storageFeeMl?: number; changeKind?: string }>(path, body, {
      timeout,
      params: { from, tryKey, overtakes: overtaken.join() || undefined },
    }),
  ).catch(error => {
    if (saveKey && isUnanswered(error)) unheard.set(saveKey, [...overtaken, tryKey])
    throw error
  })
  if (saveKey) unheard.delete(saveKey)
  return {
    ...hydrate(data.message),
    storageFeeMl: data.storageFeeMl,
    changeKind: data.changeKind,
    droppedAttachments: attachments.length - uploaded.length,
  }
}

const messageOf = async (answer: Promise<{ data: { message: MessageAnswer } }>) => hydrate((await answer).data.message)

/** A request without any choice goes without a body. */
const unlessEmpty = (body: object) => (Object.keys(body).length > 0 ? body : undefined)

/** The letters the user writes. */
export const messageService = {
  list: async () => (await api.get<{ messages: MessageAnswer[] }>(ENDPOINTS.messages.list)).data.messages.map(hydrate),
  get: (id: string) => messageOf(api.get(ENDPOINTS.messages.detail(encodeURIComponent(id)))),
  create: (letter: ComposeDraft) => save('post', ENDPOINTS.messages.create, letter),
  /** Given the version that the change began from, or the `saveKey` under which this phone has left the letter, it is refused when somebody has changed it since. */
  update: (id: string, letter: ComposeDraft, from?: string) =>
    save('patch', ENDPOINTS.messages.update(encodeURIComponent(id)), letter, from),
  /**
   * The same, and nothing that still comes under that key is saved. A letter without an answer goes by its key. Gives the
   * paid gift that a letter has had along, if it reaches nobody now.
   */
  delete: async (id: string, from?: string) => {
    const path = ENDPOINTS.messages.delete(encodeURIComponent(id))
    const { data } = await api.delete<{ giftPackId?: string } | undefined>(path, {
      once: true,
      params: { from },
    })
    return data?.giftPackId
  },

  /** Gives a copy of the letter addressed to these people, to be finished in compose. */
  forward: (id: string, recipientIds: string[]) =>
    messageOf(api.post(ENDPOINTS.messages.forward(encodeURIComponent(id)), { recipientIds }, { once: true })),
  /** The letter's public page, and a text for the share sheet that holds its address. */
  shareLink: async (id: string) =>
    (await api.post<{ url: string; text: string }>(ENDPOINTS.messages.shareLink(encodeURIComponent(id)))).data,

  linkPreview: async (url: string, hint?: string): Promise<LinkPreview | null> => {
    const { data } = await api.post<{ preview?: LinkPreview | null }>(ENDPOINTS.linkPreview, { url })
    return data.preview ? hydrateLinkPreview(data.preview) : linkPreviewFromDevice(url, hint)
  },

  /** Delivers the letter at once, in that version. The first letter of a new user is free, also when the sign-up is only rehearsed. */
  shareNow: (id: string, from?: string, { firstFree, testRun }: { firstFree?: boolean; testRun?: boolean } = {}) => {
    const path = ENDPOINTS.messages.shareNow(encodeURIComponent(id))
    const body = firstFree ? { firstFree, testRun: testRun || undefined } : undefined
    return messageOf(withPhoneOnDemand(() => api.post(path, body, { params: { from } })))
  },
  firstLetterNotice: async (id: string): Promise<unknown> =>
    (await api.post(ENDPOINTS.messages.firstLetterNotice(encodeURIComponent(id)))).data,

  /** With `force`, makes a new video although there is one. */
  startNarration: async (id: string, force = false, portraitUrl?: string | null) => {
    const path = ENDPOINTS.messages.narration(encodeURIComponent(id))
    const body = { ...(force && { force }), ...(portraitUrl && { portraitUrl: toRelative(portraitUrl) }) }
    return hydrateNarration((await api.post<NarrationStart>(path, unlessEmpty(body), { once: true })).data)
  },
  narrationStatus: async (id: string) =>
    hydrateNarration((await api.get<NarrationStatus>(ENDPOINTS.messages.narration(encodeURIComponent(id)))).data),
  startMusic: async (id: string, genre?: string, events: string[] = []) => {
    const body = { ...(genre && genre !== 'auto' && { genre }), ...(events.length > 0 && { events }) }
    await api.post(ENDPOINTS.messages.music(encodeURIComponent(id)), unlessEmpty(body), { once: true })
  },
}

import type { Recipient, RecipientDraft } from '@/domain/records/people/recipient'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { mapAbsolute, mapRelative, toAbsolute } from '@/services/media/mediaPaths'
import { tellPictureLeftOut } from '@/services/media/pictureLeftOut'
import { uploadAvatar, uploadMany } from '@/services/media/upload'
import { from } from '@/services/onPresent'

type RecipientAnswer = { data: { recipient: Recipient } }

const hydrate = (recipient: Recipient): Recipient => ({
  ...recipient,
  avatarUrl: toAbsolute(recipient.avatarUrl) || null,
  gallery: mapAbsolute(recipient.gallery),
})

/** Saves a person with their pictures. One that can't be uploaded is left out, and the user is told. */
async function save(draft: RecipientDraft, send: (body: RecipientDraft) => Promise<RecipientAnswer>) {
  const avatarUrl = await uploadAvatar(draft.avatarUrl, 'recipients')
  const { urls, failed } = await uploadMany(draft.gallery ?? [])
  const leftOut = failed + (draft.avatarUrl && !avatarUrl ? 1 : 0)
  // The answer to an earlier try may have been lost: then what it uploaded is in the album already.
  const gallery = draft.gallery && [...new Set(mapRelative(urls))]
  const { data } = await send({ ...draft, avatarUrl, gallery })
  if (leftOut) tellPictureLeftOut(`사진·영상 ${leftOut}개를`)
  return hydrate(data.recipient)
}

/** The people the user writes to. */
export const recipientService = {
  hydrate,
  list: async () =>
    (await api.get<{ recipients: Recipient[] }>(ENDPOINTS.recipients.list)).data.recipients.map(hydrate),
  add: (draft: RecipientDraft) => save(draft, body => api.post(ENDPOINTS.recipients.add, body, { once: true })),
  /** `known` is the record that the draft was made from. */
  update: (known: Recipient, draft: RecipientDraft) =>
    save(draft, body =>
      api.patch(ENDPOINTS.recipients.update(encodeURIComponent(known.id)), body, { params: from(known) }),
    ),
  remove: async (id: string) => {
    await api.delete(ENDPOINTS.recipients.delete(encodeURIComponent(id)), { once: true })
  },
  /** Gives since when the person is pinned. */
  setPinned: async (id: string, pinned: boolean) => {
    const path = ENDPOINTS.recipients.pin(encodeURIComponent(id))
    return (await api.patch<{ pinnedAt?: string | null }>(path, { pinned })).data.pinnedAt ?? null
  },
  restore: async (id: string) => {
    const { data }: RecipientAnswer = await api.post(ENDPOINTS.recipients.restore(encodeURIComponent(id)))
    return hydrate(data.recipient)
  },
}

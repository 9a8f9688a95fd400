import type { NarrationStart, NarrationStatus } from '@/domain/records/letters/media'
import type { Memorial } from '@/domain/records/letters/memorial'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { mapAbsolute, toAbsolute } from '@/services/media/mediaPaths'
import { hydrateExtras, hydrateNarration } from './letterMedia'

/** Whether and how the user reacted to a letter. */
type MemorialReaction = Required<Pick<Memorial, 'likedAt' | 'reaction'>>

const hydrate = (memorial: Memorial): Memorial => ({
  ...hydrateExtras(memorial),
  gallery: mapAbsolute(memorial.gallery),
  voiceUrl: toAbsolute(memorial.voiceUrl),
  senderAvatarUrl: toAbsolute(memorial.senderAvatarUrl),
})

/** The letters that reached the user. */
export const memorialService = {
  list: async () => (await api.get<{ memorials: Memorial[] }>(ENDPOINTS.memorials.list)).data.memorials.map(hydrate),
  detail: async (id: string) => {
    const { data } = await api.get<{ memorial: Memorial }>(ENDPOINTS.memorials.detail(encodeURIComponent(id)))
    return hydrate(data.memorial)
  },
  /** The user's own copy of a letter that has a public link; null when there is none, or none can be found now. */
  idByLink: (token: string): Promise<string | null> =>
    api.get<{ id?: string }>(ENDPOINTS.memorials.byLink(encodeURIComponent(token))).then(
      ({ data }) => data.id ?? null,
      () => null,
    ),
  /** Whether a letter with a public link waits for somebody whose number nobody can correct any more: perhaps the user. */
  isAwaited: async (token: string) =>
    (await api.get<{ isAwaited: boolean }>(ENDPOINTS.memorials.formerNumber(encodeURIComponent(token)))).data.isAwaited,
  /** Has what was left to the user's former number or e-mail address brought here. */
  moveFrom: async (token: string, address: string) => {
    await api.post(ENDPOINTS.memorials.formerNumber(encodeURIComponent(token)), { address })
  },
  remove: async (id: string) => {
    await api.delete(ENDPOINTS.memorials.delete(encodeURIComponent(id)), { once: true })
  },
  like: async (id: string, reaction?: string) => {
    const path = ENDPOINTS.memorials.like(encodeURIComponent(id))
    return (await api.post<MemorialReaction>(path, reaction ? { reaction } : undefined, { once: true })).data
  },
  /** With `force`, makes a new video although there is one. */
  startNarration: async (id: string, force = false) => {
    const path = ENDPOINTS.memorials.narration(encodeURIComponent(id))
    return hydrateNarration((await api.post<NarrationStart>(path, force ? { force } : undefined)).data)
  },
  narrationStatus: async (id: string) =>
    hydrateNarration((await api.get<NarrationStatus>(ENDPOINTS.memorials.narration(encodeURIComponent(id)))).data),
}

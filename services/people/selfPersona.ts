import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { mapAbsolute, mapRelative, toAbsolute, toRelative } from '@/services/media/mediaPaths'
import { from } from '@/services/onPresent'
import { isNotFound } from '@/services/refusal'

const { selfPersonas } = ENDPOINTS
const pathOf = (id: string) => selfPersonas.one(encodeURIComponent(id))

type SelfPersonaList = { personas: SelfPersona[]; max?: number }
export type SelfPersonaPatch = Partial<Pick<SelfPersona, 'label' | 'avatarUrl' | 'gallery' | 'notes'>>

const hydrate = (persona: SelfPersona): SelfPersona => ({
  ...persona,
  avatarUrl: toAbsolute(persona.avatarUrl) || null,
  gallery: mapAbsolute(persona.gallery),
})

/** The user's selves of other ages, and the present one. */
export const selfPersonaService = {
  list: async (): Promise<SelfPersonaList> => {
    const { data } = await api.get<SelfPersonaList>(selfPersonas.list)
    return { ...data, personas: data.personas.map(hydrate) }
  },
  create: async (body: { age: number }) => {
    const { data } = await api.post<{ persona: SelfPersona }>(selfPersonas.list, body, { once: true })
    return hydrate(data.persona)
  },
  hydrate,
  /** Fields left out keep their value; an avatar of null removes the photo. `known` is what the patch was made from. */
  update: async (known: SelfPersona, patch: SelfPersonaPatch) => {
    const body = {
      ...patch,
      ...('avatarUrl' in patch && { avatarUrl: toRelative(patch.avatarUrl) || null }),
      ...(patch.gallery && { gallery: mapRelative(patch.gallery) }),
    }
    const { data } = await api.patch<{ persona: SelfPersona }>(pathOf(known.id), body, { params: from(known) })
    return hydrate(data.persona)
  },
  /** Another device may have deleted it already. */
  remove: async (id: string) => {
    await api.delete(pathOf(id)).catch(error => {
      if (!isNotFound(error)) throw error
    })
  },
}

import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { FALLBACK_NOW } from '@/domain/people/selfPersona'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { onPresent } from '@/services/onPresent'
import { useSelfPersonaStore } from '@/stores/people/selfPersona'
import { meAvatar, nameAvatar } from './avatars'
import { type SelfPersonaPatch, selfPersonaService } from './selfPersona'

const DEFAULT_MAX = 5

/** Letters to oneself take the present self's photo and name from the store. */
function mirrorNow({ avatarUrl, label }: Pick<SelfPersona, 'avatarUrl' | 'label'>) {
  const { setAvatarUrl, setNowLabel } = useSelfPersonaStore.getState()
  setAvatarUrl(avatarUrl)
  setNowLabel(label)
}

const presentAmong = (personas: SelfPersona[]) => personas.find(({ kind }) => kind === 'now')

export const selfPersonaQuery = queryOptions({
  queryKey: ['self-personas'],
  queryFn: async () => {
    const list = await selfPersonaService.list()
    // Before the answer is drawn: `selfRecipient` reads the store, and the compiler doesn't see it.
    mirrorNow(presentAmong(list.personas) ?? FALLBACK_NOW)
    return list
  },
  staleTime: 300_000,
  gcTime: 1_800_000,
})

/** The user's selves; the present one is always among them. */
export function useSelfPersonas() {
  const { data, isLoading } = useQuery(selfPersonaQuery)
  const listed = data?.personas ?? []
  const listedNow = presentAmong(listed)
  const now = listedNow ?? FALLBACK_NOW
  return { personas: listedNow ? listed : [now, ...listed], max: data?.max ?? DEFAULT_MAX, isLoading, now }
}

export function useSelfPersona() {
  const { now } = useSelfPersonas()
  return { persona: now, avatarUrl: useSelfPersonaStore(({ avatarUrl }) => avatarUrl) }
}

/** The present self stands in for one that isn't there. */
export function usePersonaById(id: string | null | undefined) {
  const { personas, now, isLoading } = useSelfPersonas()
  return { persona: personas.find(persona => persona.id === id) ?? now, isLoading }
}

/** Takes what makes the new fields of the present ones. */
export function useUpdateSelfPersona() {
  const cache = useQueryClient()
  const { queryKey } = selfPersonaQuery
  return useMutation({
    mutationFn: ({ persona, change }: { persona: SelfPersona; change: (present: SelfPersona) => SelfPersonaPatch }) =>
      onPresent(persona, present => selfPersonaService.update(present, change(selfPersonaService.hydrate(present)))),
    onSuccess: saved => {
      if (saved.kind === 'now') mirrorNow(saved)
      // The present self is updated as "now" before the server gives it an id of its own.
      const isSaved = ({ id, kind }: SelfPersona) => id === saved.id || (kind === 'now' && saved.kind === 'now')
      cache.setQueryData(queryKey, (list = { personas: [], max: DEFAULT_MAX }) => ({
        ...list,
        personas: list.personas.some(isSaved)
          ? list.personas.map(persona => (isSaved(persona) ? saved : persona))
          : [saved, ...list.personas],
      }))
      cache.invalidateQueries({ queryKey })
    },
  })
}

export function useCreateSelfPersona() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: selfPersonaService.create,
    onSuccess: created =>
      cache.setQueryData(selfPersonaQuery.queryKey, list => list && { ...list, personas: [...list.personas, created] }),
  })
}

export function useDeleteSelfPersona() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: selfPersonaService.remove,
    onSuccess: (_, removedId) =>
      cache.setQueryData(
        selfPersonaQuery.queryKey,
        list => list && { ...list, personas: list.personas.filter(({ id }) => id !== removedId) },
      ),
  })
}

/** The given picture, else one drawn for the persona's name, else the user's own. */
export function selfPersonaAvatarUri(
  url: string | null | undefined,
  user: Parameters<typeof meAvatar>[0],
  persona?: Pick<SelfPersona, 'label'> | null,
) {
  if (url?.trim()) return url
  return persona ? nameAvatar(persona.label, user?.gender) : meAvatar(user)
}

import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { type Change, withChanges } from '@/domain/changes'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { useFreshUser, useUpdateMe } from '@/services/account/accountQueries'
import {
  selfPersonaQuery,
  useDeleteSelfPersona,
  usePersonaById,
  useUpdateSelfPersona,
} from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showFailure, showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { selfRecipient } from '@/stores/people/selfPersona'
import { useUploading } from './useUploading'

/** What can be changed on the page. */
type SelfValues = Pick<SelfPersona, 'label' | 'avatarUrl' | 'gallery'> & { notes: string[] }
type SelfChanges = Partial<SelfValues>

/** What is asked for above the page. */
type SelfSheet = 'menu' | 'name' | 'age' | 'newSelf'

const valuesOf = ({ label, avatarUrl, gallery, notes }: SelfPersona): SelfValues => ({
  label,
  avatarUrl,
  gallery,
  notes: notes ?? [],
})

function changesTo(stored: SelfValues, values: SelfValues): SelfChanges {
  const isChanged = (field: keyof SelfValues) => JSON.stringify(values[field]) !== JSON.stringify(stored[field])
  return {
    ...(isChanged('label') && { label: values.label }),
    ...(isChanged('avatarUrl') && { avatarUrl: values.avatarUrl }),
    ...(isChanged('gallery') && { gallery: values.gallery }),
    ...(isChanged('notes') && { notes: values.notes }),
  }
}

/**
 * All that the page of one of the user's own selves holds and does: every part of the page is given this one object.
 * `id` is the self that was asked for.
 */
export function useSelfForm(id: string | undefined) {
  const user = useAuthStore(store => store.user)
  const { persona: found, isLoading } = usePersonaById(id)
  // A save sends whole lists: they must not begin with ones that another device has changed since.
  const { data: list, refetch } = useQuery({ ...selfPersonaQuery, refetchOnMount: 'always' })
  const userLoad = useFreshUser()
  const [persona, setPersona] = useState(found)
  const isPresent = persona.kind === 'now'

  // Made anew on what is stored each time, which a save or another device may have changed since: an edit that is there
  // already changes nothing.
  const [edits, setEdits] = useState<Change<SelfValues>[]>([])
  const stored = { ...valuesOf(persona), ...(isPresent && { notes: user?.selfNotes ?? [] }) }
  const values = withChanges(stored, edits)
  const changes = changesTo(stored, values)
  const hasChanges = Object.keys(changes).length > 0
  // The present self stands in for one that isn't there: not for one that has just been deleted, though, and when the
  // one asked for turns up, changes to the present self still belong to that.
  const stays = isPresent ? hasChanges && found.kind !== 'now' : found.kind === 'now'
  if (found !== persona && !stays) setPersona(found)

  const { mutateAsync: updatePersona } = useUpdateSelfPersona()
  const { mutateAsync: updateMe } = useUpdateMe()
  const { mutateAsync: removePersona } = useDeleteSelfPersona()
  const [isSaving, setSaving] = useState(false)
  const albumUpload = useUploading()

  const saveChanges = async () => {
    /** The same edits, made to what is stored by now. */
    const madeTo = (stored: SelfValues) => changesTo(stored, withChanges(stored, edits))
    const { notes, ...others } = changes
    if (Object.keys(isPresent ? others : changes).length > 0) {
      await updatePersona({
        persona,
        // The notes of the present self lie with the user.
        change: present => ({ ...madeTo(valuesOf(present)), ...(isPresent && { notes: undefined }) }),
      })
    }
    if (isPresent && notes)
      await updateMe(({ selfNotes }) => ({ selfNotes: madeTo({ ...stored, notes: selfNotes ?? [] }).notes }))
    // An upload may have added something meanwhile.
    setEdits(latest => latest.slice(edits.length))
  }
  const tellFailure = (error: unknown) =>
    showFailure(error, '저장하지 못했어요\n잠시 후 다시 시도해 주세요', LONG_TOAST_MS)

  const onAbandon = () => {
    if (!isSaving) saveChanges().catch(tellFailure)
  }
  const { leave, ...guard } = useLeaveGuard(hasChanges, { onAbandon })

  const save = async ({ thenLeave = false } = {}) => {
    if (isSaving) return
    setSaving(true)
    try {
      await saveChanges()
      showToast('저장했어요')
      if (thenLeave) return guard.goOn()
    } catch (error) {
      tellFailure(error)
    }
    setSaving(false)
  }
  const remove = async () => {
    if (isSaving) return
    setSaving(true)
    try {
      await removePersona(persona.id)
      showToast('지웠어요')
      leave()
    } catch {
      showTryLater('지우지 못했어요')
      setSaving(false)
    }
  }

  const [sheet, openSheet] = useState<SelfSheet | null>(null)
  return {
    user,
    /** The self as it is stored. */
    persona,
    isPresent,
    /** The same self as someone to write to. */
    recipient: user ? selfRecipient(user, persona) : undefined,
    /** Until the user's selves are known for the first time. The page takes no changes so long. */
    isLoading,
    /** Nothing is known of the self beyond the user's own record. */
    isUnknown: !list,
    retry: refetch,
    /** The present self's notes lie with the user: until that one is known, none can be shown or added. */
    notesLoad: isPresent && !user ? userLoad : undefined,
    values,
    change: (edit: SelfChanges | Change<SelfValues>) =>
      setEdits(edits => [...edits, typeof edit === 'function' ? edit : () => edit]),
    hasChanges,
    /** From the press until all is saved or deleted, or that has failed. Nothing takes changes meanwhile. */
    isSaving,
    /** Goes on while another tab is shown. */
    albumUpload,
    save,
    remove,
    guard,
    sheet,
    openSheet,
    closeSheet: () => openSheet(null),
  }
}

export type SelfForm = ReturnType<typeof useSelfForm>

import { isAxiosError } from 'axios'
import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Anniversary, Recipient } from '../../domain/records/recipient'
import { type MemoryEdits, useCommitMemories } from '../../services/letterMemoryQueries'
import { usePrivateView } from '../../services/privateViewQueries'
import { useAddRecipient, useRecipients, useUpdateRecipient } from '../../services/recipientQueries'
import { useAuthStore } from '../../stores/auth'
import { useMessageStore } from '../../stores/message'
import { hiddenKey, usePrivateViewStore } from '../../stores/privateView'
import { sheetAlert } from '../../stores/sheetAlert'
import { showToast } from '../../stores/toast'
import {
  isChanged,
  mergeContact,
  missingEntry,
  newPerson,
  type PersonParams,
  type PersonValues,
  requestBody,
  storedValues,
} from './personForm'
import { useLeaveGuard } from './useLeaveGuard'

export type TextField = 'name' | 'phone' | 'email'

/** What is asked for above the page. */
type PersonSheet =
  | { kind: 'field'; field: TextField }
  | { kind: 'petWord'; word: string | null }
  | { kind: 'anniversary'; day: Anniversary | null }
  | { kind: 'anniversaryRemoval'; day: Anniversary }
  | { kind: 'note'; note: string | null }
  | { kind: 'avatar' }

const NOTICE_MS = 3600
const NO_MEMORY_EDITS: MemoryEdits = { deletedIds: [], edits: {} }

const isNameTaken = (error: unknown) =>
  isAxiosError<{ error?: string }>(error) && error.response?.data?.error === 'duplicate_name'

const tellNameTaken = (name: string) => showToast(`이미 등록된 인연이에요 (${name})`, 'error')

/** Whether the server answers for this person only while the private view is open. */
const isHidden = ({ id, isPrivate }: Recipient) =>
  isPrivate || hiddenKey('recipient', id) in usePrivateViewStore.getState().justHidden

/**
 * Holds only what the user has changed. The rest follows the record, so that a save takes nothing back that was changed
 * elsewhere meanwhile.
 */
function usePersonValues(params: PersonParams, person?: Recipient) {
  const start = person ? storedValues(person) : newPerson(params)
  const [merged] = useState(() => (person && params.merge === '1' ? mergeContact(start, params) : null))
  const [edits, setEdits] = useState<Partial<PersonValues>>(merged?.filled ?? {})

  const tellMerged = useEffectEvent(() => {
    if (!merged) return
    const filled = merged.items.join('·')
    if (filled) showToast(`연락처에서 ${filled}을 채웠어요\n저장하면 반영돼요`, 'success', NOTICE_MS)
    else showToast('이미 등록된 인연이에요', 'info', NOTICE_MS)
  })
  useEffect(() => tellMerged(), [])

  return {
    start,
    values: { ...start, ...edits },
    change: (fields: Partial<PersonValues> | ((values: PersonValues) => Partial<PersonValues>)) =>
      setEdits(edits => ({ ...edits, ...(typeof fields === 'function' ? fields({ ...start, ...edits }) : fields) })),
  }
}

/**
 * All that the person page holds and does: every part of the page is given this one object. `person` is the record as
 * last seen; without one someone new is added.
 */
export function usePersonForm(params: PersonParams, person?: Recipient) {
  const userGender = useAuthStore(({ user }) => user?.gender)
  const { data: people = [] } = useRecipients()
  const isNew = !person
  const { start, values, change } = usePersonValues(params, person)
  const [memoryEdits, setMemoryEdits] = useState(NO_MEMORY_EDITS)
  const hasMemoryEdits = memoryEdits.deletedIds.length > 0 || Object.keys(memoryEdits.edits).length > 0

  const draft = { values, start, isNew }
  const missing = missingEntry(draft)
  const hasChanges = isChanged(draft) || hasMemoryEdits
  const canSave = !missing && (isNew || hasChanges)

  const { mutateAsync: add } = useAddRecipient()
  const { mutateAsync: update } = useUpdateRecipient()
  const { mutateAsync: commitMemories } = useCommitMemories()
  const { unlock } = usePrivateView()
  const [isSaving, setSaving] = useState(false)

  const name = values.name.trim()
  const tellFailure = (error: unknown) => {
    if (isNameTaken(error)) tellNameTaken(name)
    else sheetAlert('실패', '저장에 실패했어요. 잠시 후 다시 시도해 주세요.')
  }
  const saveChanges = async ({ id }: Recipient) => {
    await update({ id, data: requestBody(values) })
    if (!hasMemoryEdits) return
    await commitMemories({ recipientId: id, ...memoryEdits }).catch(() =>
      showToast('기억 메모 일부를 저장하지 못했어요', 'error'),
    )
  }

  const { leave, ...guard } = useLeaveGuard(hasChanges, () => {
    if (person && canSave && !isSaving) saveChanges(person).catch(tellFailure)
  })
  const leaveBack = () => leave(params.vp === '1' ? () => router.dismiss(2) : undefined)
  const leaveWith = (added: Recipient) => {
    showToast('인연으로 추가했어요')
    if (params.from === 'compose') {
      const { draft, setDraft } = useMessageStore.getState()
      setDraft({ recipients: [added, ...(draft.recipients ?? [])] })
    }
    if (params.from === 'compose' || params.from === 'death-notice') return leaveBack()
    const focus = { focus: added.id, t: String(Date.now()) }
    leave(() => router.dismissTo({ pathname: '/(tabs)/people', params: focus }))
  }

  const save = async () => {
    if (!person) return leaveWith(await add({ ...requestBody(values), inviteJoinId: params.inviteJoinId }))
    if (isHidden(person) && !(await unlock())) return setSaving(false)
    await saveChanges(person)
    leaveBack()
  }
  const submit = () => {
    if (!canSave || isSaving) return
    if (isNew && people.some(each => each.name.trim() === name)) return tellNameTaken(name)
    setSaving(true)
    save().catch(error => {
      setSaving(false)
      tellFailure(error)
    })
  }

  const [sheet, setSheet] = useState<PersonSheet>({ kind: 'avatar' })
  const [isSheetOpen, setSheetOpen] = useState(false)
  const birthdateWheels = useRef<{ open: () => void }>(null)
  const openSheet = (sheet: PersonSheet) => {
    setSheet(sheet)
    setSheetOpen(true)
  }

  return {
    person,
    isNew,
    userGender,
    values,
    change,
    memoryEdits,
    setMemoryEdits,
    hasChanges,
    canSave,
    /** From the press until the page has left or the save has failed. What is shown takes no changes meanwhile. */
    isSaving,
    /** What the button that saves says: it names what is still missing. */
    saveLabel: missing ?? (isNew ? '추가하기' : '저장하기'),
    submit,
    leave,
    guard,
    /** The last one opened keeps its look while it slides away. */
    sheet,
    isSheetOpen,
    openSheet,
    closeSheet: () => setSheetOpen(false),
    openField: (field: TextField) => openSheet({ kind: 'field', field }),
    openAddAnniversary: () => openSheet({ kind: 'anniversary', day: null }),
    openAddNote: () => openSheet({ kind: 'note', note: null }),
    /** Opens the wheels of the birth date while the fields are shown. */
    birthdateWheels,
  }
}

export type PersonForm = ReturnType<typeof usePersonForm>

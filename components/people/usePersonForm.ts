import { isAxiosError } from 'axios'
import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Anniversary, Recipient } from '../../domain/records/recipient'
import { type MemoryEdits, useCommitMemories } from '../../services/letterMemoryQueries'
import { usePrivateView } from '../../services/privateViewQueries'
import {
  useAddRecipient,
  useFetchRecipient,
  useRecipients,
  useRestoreRecipient,
  useUpdateRecipient,
} from '../../services/recipientQueries'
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
  type PersonChange,
  type PersonParams,
  type PersonValues,
  requestBody,
  storedValues,
  withChanges,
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
 * Holds only what the user has done. The rest follows the record, so that a save takes nothing back that was changed
 * elsewhere meanwhile.
 */
function usePersonValues(params: PersonParams, person?: Recipient) {
  const start = person ? storedValues(person) : newPerson(params)
  const isMerge = person !== undefined && params.merge === '1'
  const [changes, setChanges] = useState<PersonChange[]>(isMerge ? [values => mergeContact(values, params).filled] : [])

  const tellMerged = useEffectEvent(() => {
    if (!isMerge) return
    const filled = mergeContact(start, params).items.join('·')
    if (filled) showToast(`연락처에서 ${filled}을 채웠어요\n저장하면 반영돼요`, 'success', NOTICE_MS)
    else showToast('이미 등록된 인연이에요', 'info', NOTICE_MS)
  })
  useEffect(() => tellMerged(), [])

  return {
    start,
    values: withChanges(start, changes),
    /** The same changes, made to a newer record. */
    valuesFor: (latest: Recipient) => withChanges(storedValues(latest), changes),
    change: (next: Partial<PersonValues> | PersonChange) =>
      setChanges(changes => [...changes, typeof next === 'function' ? next : () => next]),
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
  const { start, values, valuesFor, change } = usePersonValues(params, person)
  const [memoryEdits, setMemoryEdits] = useState(NO_MEMORY_EDITS)
  const hasMemoryEdits = memoryEdits.deletedIds.length > 0 || Object.keys(memoryEdits.edits).length > 0
  const [isPicking, setPicking] = useState(false)

  const draft = { values, start, isNew }
  const missing = missingEntry(draft)
  const hasChanges = isChanged(draft) || hasMemoryEdits || isPicking
  const canSave = !missing && !isPicking && (isNew || hasChanges)

  const { mutateAsync: add } = useAddRecipient()
  const { mutateAsync: update } = useUpdateRecipient()
  const { mutateAsync: restore } = useRestoreRecipient()
  const fetchPerson = useFetchRecipient()
  const { mutateAsync: commitMemories } = useCommitMemories()
  const { unlock } = usePrivateView()
  const [isSaving, setSaving] = useState(false)

  const name = values.name.trim()
  const tellFailure = (error: unknown) => {
    if (isNameTaken(error)) tellNameTaken(name)
    else sheetAlert('실패', '저장에 실패했어요. 잠시 후 다시 시도해 주세요.')
  }
  const saveChanges = async (latest: Recipient) => {
    await update({ id: latest.id, data: requestBody(valuesFor(latest)) })
    if (!hasMemoryEdits) return
    await commitMemories({ recipientId: latest.id, ...memoryEdits }).catch(() =>
      showToast('기억 메모 일부를 저장하지 못했어요', 'error'),
    )
  }

  const { leave, ...guard } = useLeaveGuard(hasChanges, () => {
    if (!person || !canSave || isSaving) return
    fetchPerson(person.id)
      .then((latest = person) => saveChanges(latest))
      .catch(tellFailure)
  })
  const leaveBack = () => leave(params.vp === '1' && router.canDismiss() ? () => router.dismiss(2) : undefined)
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
    const latest = await fetchPerson(person.id)
    if (!latest) return offerReturn(person)
    // What was changed elsewhere may ask for something first, which the page then says.
    if (missingEntry({ values: valuesFor(latest), start: storedValues(latest), isNew })) return setSaving(false)
    await saveChanges(latest)
    leaveBack()
  }
  const run = (work: () => Promise<void>) => {
    setSaving(true)
    work().catch(error => {
      setSaving(false)
      tellFailure(error)
    })
  }
  const submit = () => {
    if (!canSave || isSaving) return
    if (isNew && people.some(each => each.name.trim() === name)) return tellNameTaken(name)
    run(save)
  }
  const bringBack = async ({ id }: Recipient) => {
    const { isPrivate } = await restore(id)
    if (isPrivate && !(await unlock())) return setSaving(false)
    await save()
  }
  const offerReturn = (person: Recipient) => {
    setSaving(false)
    sheetAlert('목록에 없는 인연이에요', '다른 기기에서 지웠을 수 있어요. 다시 추가하고 저장할까요?', [
      { text: '취소', style: 'cancel' },
      { text: '다시 추가하기', onPress: () => run(() => bringBack(person)) },
    ])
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
    /** Whether pictures are on their way that the user has picked: without them nothing is saved. */
    isPicking,
    setPicking,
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

import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type Change, withChanges } from '@/domain/changes'
import type { Anniversary, Recipient } from '@/domain/records/people/recipient'
import type { MemoryEdits } from '@/services/learned/letterMemoryQueries'
import { useAuthStore } from '@/stores/account/auth'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import {
  isChanged,
  mergeContact,
  missingEntry,
  newPerson,
  type PersonParams,
  type PersonValues,
  storedValues,
} from './personForm'
import { usePersonSave } from './usePersonSave'

export type TextField = 'name' | 'phone' | 'email'

/** What is asked for above the page. */
type PersonSheet =
  | { kind: 'field'; field: TextField }
  | { kind: 'petWord'; word: string | null }
  | { kind: 'anniversary'; day: Anniversary | null }
  | { kind: 'anniversaryRemoval'; day: Anniversary }
  | { kind: 'note'; note: string | null }
  | { kind: 'avatar' }

const NO_MEMORY_EDITS: MemoryEdits = { deletedIds: [], edits: {} }

/**
 * Holds only what the user has done. The rest follows the record, so that a save takes nothing back that was changed
 * elsewhere meanwhile.
 */
function usePersonValues(params: PersonParams, person?: Recipient) {
  const start = person ? storedValues(person) : newPerson(params)
  const isMerge = person !== undefined && params.merge === '1'
  const [changes, setChanges] = useState<Change<PersonValues>[]>(
    isMerge ? [values => mergeContact(values, params).filled] : [],
  )

  const tellMerged = useEffectEvent(() => {
    if (!isMerge) return
    const filled = mergeContact(start, params).items.join('·')
    if (filled) showToast(`연락처에서 ${filled}을 채웠어요\n저장하면 반영돼요`, 'success', LONG_TOAST_MS)
    else showToast('이미 등록된 인연이에요', 'info', LONG_TOAST_MS)
  })
  useEffect(() => tellMerged(), [])

  return {
    start,
    values: withChanges(start, changes),
    /** The same changes, made to a newer record. */
    valuesFor: (latest: Recipient) => withChanges(storedValues(latest), changes),
    change: (next: Partial<PersonValues> | Change<PersonValues>) =>
      setChanges(changes => [...changes, typeof next === 'function' ? next : () => next]),
  }
}

/**
 * All that the person page holds and does: every part of the page is given this one object. `person` is the record as
 * last seen; without one someone new is added.
 */
export function usePersonForm(params: PersonParams, person?: Recipient) {
  const userGender = useAuthStore(({ user }) => user?.gender)
  const isNew = !person
  const { start, values, valuesFor, change } = usePersonValues(params, person)
  const [memoryEdits, setMemoryEdits] = useState(NO_MEMORY_EDITS)
  const hasMemoryEdits = memoryEdits.deletedIds.length > 0 || Object.keys(memoryEdits.edits).length > 0
  const [isPicking, setPicking] = useState(false)

  const draft = { values, start, isNew }
  const missing = missingEntry(draft)
  const add = params.from === 'reply' ? '추가하고 편지 쓰기' : '추가하기'
  const hasChanges = isChanged(draft) || hasMemoryEdits || isPicking
  const canSave = !missing && !isPicking && (isNew || hasChanges)

  const saving = usePersonSave({
    params,
    person,
    values,
    valuesFor,
    memoryEdits: hasMemoryEdits ? memoryEdits : null,
    hasChanges,
    canSave,
  })

  const [sheet, openSheet] = useState<PersonSheet | null>(null)
  const birthdateWheels = useRef<{ open: () => void }>(null)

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
    ...saving,
    /** What the button that saves says: it names what is still missing. */
    saveLabel: missing ?? (isNew ? add : '저장하기'),
    /** Whether pictures are on their way that the user has picked: without them nothing is saved. */
    isPicking,
    setPicking,
    /** The open one. */
    sheet,
    openSheet,
    closeSheet: () => openSheet(null),
    openField: (field: TextField) => openSheet({ kind: 'field', field }),
    openAddAnniversary: () => openSheet({ kind: 'anniversary', day: null }),
    openAddNote: () => openSheet({ kind: 'note', note: null }),
    /** Opens the wheels of the birth date while the fields are shown. */
    birthdateWheels,
  }
}

export type PersonForm = ReturnType<typeof usePersonForm>

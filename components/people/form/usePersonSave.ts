/*
 * Carries out a press on the save button for three cases: a person on record, someone new, and the
 * sender of a letter that is to be answered. submit picks the case and gives it to run, which sets
 * isSaving and reports what throws. A person on record is fetched again first, and the user's
 * changes are replayed on what comes back. Before an answer, people and letter are fetched again,
 * since the sender may be there already. Updates go through change, which lets tellOfDrafts and
 * tellOfKept compare before and after, and the page is left through the leave guard.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { useIsPrivate } from '@/components/people/page/useIsPrivate'
import { tellOfDrafts } from '@/components/people/tellOfDrafts'
import { withTopicParticle } from '@/domain/korean/koreanParticles'
import { nim, withNimGa } from '@/domain/people/names'
import type { Recipient, RecipientDraft } from '@/domain/records/people/recipient'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { type MemoryEdits, useCommitMemories } from '@/services/learned/letterMemoryQueries'
import { useMemorial } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import {
  useAddRecipient,
  useFetchRecipient,
  useRecipients,
  useRestoreRecipient,
  useUpdateRecipient,
} from '@/services/people/recipientQueries'
import { refusalOf } from '@/services/refusal'
import { useMessageStore } from '@/stores/letters/message'
import { failureText } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { missingEntry, type PersonParams, type PersonValues, requestBody, storedValues } from './personForm'
import { useNewsOfKept } from './useNewsOfKept'

/**
 * Catches a name that the service refuses although the list at hand, which submit looks through,
 * did not show it.
 */
const isNameTaken = (error: unknown) => refusalOf(error).error === 'duplicate_name'

const ASK_FIRST = '잘 모르겠으면 원래 번호로 먼저 물어봐 주세요.'

/** What has to be noted of somebody, so that an answer doesn't go past them who wrote a letter, and what is said of it. */
function wayToWriter(person: Recipient, { cPhone, letterId }: PersonParams): { way?: RecipientDraft; news: string[] } {
  const isNoted = !!person.phone
  // Who shows no number is reached by their account alone.
  if (!cPhone) {
    const news = `번호 없이 가입한 계정에서 왔어요.\n맞으면 앞으로 편지가 그 계정으로 가요. ${ASK_FIRST}`
    // The account is noted either way, but it is spoken of only where a number is noted already.
    return { way: { letterId }, news: isNoted ? [news] : [] }
  }
  if (person.phone === cPhone) return { news: [] }
  const news = isNoted
    ? `저장된 번호가 아닌 다른 번호에서 왔어요. (${cPhone})\n맞으면 이 번호로 바꿔 저장해요. ${ASK_FIRST}`
    : `맞으면 보낸 번호도 함께 저장해요. (${cPhone})`
  return { way: { phone: cPhone }, news: [news] }
}

type Work = {
  params: PersonParams
  person?: Recipient
  values: PersonValues
  /** The user's changes, made to a newer record. */
  valuesFor: (latest: Recipient) => PersonValues
  /**
   * Null when no memory was edited; saveChanges then stops after the record.
   */
  memoryEdits: MemoryEdits | null
  hasChanges: boolean
  canSave: boolean
}

/**
 * Saves the page of a person and then leaves it. Changes are made to the record as it is by then: what another device
 * has changed stays, and someone who was hidden or deleted meanwhile can still be saved.
 */
export function usePersonSave({ params, person, values, valuesFor, memoryEdits, hasChanges, canSave }: Work) {
  const { data: people = [], refetch } = useRecipients()
  const { refetch: refetchLetter } = useMemorial(params.letterId)
  const { data: letters = [] } = useMessages()
  const isPrivate = useIsPrivate(person)
  const { unlock } = usePrivateView()
  const { mutateAsync: add } = useAddRecipient()
  const { mutateAsync: update } = useUpdateRecipient()
  const { mutateAsync: restore } = useRestoreRecipient()
  const { mutateAsync: commitMemories } = useCommitMemories()
  const fetchPerson = useFetchRecipient()
  const tellOfKept = useNewsOfKept()
  const [isSaving, setSaving] = useState(false)

  const isToAnswer = params.from === 'reply'
  const name = values.name.trim()
  const isNamesake = (other: Recipient) => other.name.trim() === name
  const tellNameTaken = () => showToast(`이미 등록된 인연이에요 (${name})`, 'error')
  const tellFailure = (error: unknown) => {
    if (isNameTaken(error)) tellNameTaken()
    else sheetAlert('실패', failureText(error, '저장에 실패했어요. 잠시 후 다시 시도해 주세요.'))
  }
  const change = async (latest: Recipient, change: (present: Recipient) => RecipientDraft) => {
    // The answer is laid over the former record, so a field it leaves out keeps its value and both
    // calls below compare whole records. If the update throws, neither of them runs.
    const saved = { ...latest, ...(await update({ person: latest, change })) }
    tellOfDrafts(latest, saved, letters)
    tellOfKept(latest, saved)
  }
  const saveChanges = async (latest: Recipient) => {
    // requestBody sends the whole record, so sending the values on the page would undo what
    // changed elsewhere. Replayed on the present record, a name typed here and a tone set on
    // another device both survive.
    await change(latest, present => requestBody(valuesFor(present)))
    if (!memoryEdits) return
    // The record is saved by now, so a failure here is caught and told by itself. Passed on, it
    // would be reported as a failed save and keep the page from leaving.
    await commitMemories({ recipientId: latest.id, ...memoryEdits }).catch(() =>
      showToast('기억 메모 일부를 저장하지 못했어요', 'error'),
    )
  }

  const onAbandon = () => {
    // Someone new is not added this way, and a save already under way is not started twice.
    if (!person || !canSave || isSaving) return
    // If nobody is found, the default takes the person as the page last saw them. There is no page
    // to go back to, so nothing is asked and only a failure is told.
    fetchPerson(person.id)
      .then((latest = person) => saveChanges(latest))
      .catch(tellFailure)
  }
  const { leave, ...guard } = useLeaveGuard(hasChanges, { onAbandon })
  // With vp "1" the contact picker lies beneath, so two screens go at once.
  const leaveBack = () => leave(params.vp === '1' && router.canDismiss() ? () => router.dismiss(2) : undefined)

  /** Back to the letter, where the answer begins. */
  const answer = ({ id: to }: Recipient) => {
    const letter = { id: params.letterId, reply: '1', to }
    leave(() => router.dismissTo({ pathname: '/memorial/[id]', params: letter }))
  }
  /** Whoever is to be answered may be there by now: added on another device, or noted before without the number. */
  const addToAnswer = async () => {
    // The sender is looked for by id before the name: if the letter now points to somebody in the
    // list, the answer begins at once and nobody is added twice.
    const [{ data = people }, { data: letter }] = await Promise.all([refetch(), refetchLetter()])
    const sender = data.find(({ id }) => id === letter?.senderId)
    if (sender) return answer(sender)
    const namesake = data.find(isNamesake)
    if (!namesake) return addPerson()
    // The question waits for the user, so the page is released; 맞아요 goes through run, which holds
    // it again.
    setSaving(false)
    const { way, news } = wayToWriter(namesake, params)
    const question = [`인연에 있는 ${withNimGa(namesake)} 보낸 편지인가요?`, ...news].join('\n')
    const answerNamesake = async () => {
      // No way means that the noted number is already the one the letter came from, so there is
      // nothing to save.
      if (way) await change(namesake, () => way)
      answer(namesake)
    }
    sheetAlert(`${withTopicParticle(nim(namesake))} 이미 인연에 있어요`, question, [
      { text: '이름만 같아요', onPress: () => showToast('헷갈리지 않게\n이름을 다르게 적어 주세요', 'info') },
      { text: '맞아요', onPress: () => run(answerNamesake) },
    ])
  }

  const addPerson = async () => {
    const { inviteJoinId, letterId } = params
    const added = await add({ ...requestBody(values), inviteJoinId, letterId })
    showToast('인연으로 추가했어요')
    if (isToAnswer) return answer(added)
    if (params.from === 'compose') {
      const { draft, setReaders } = useMessageStore.getState()
      // The added person is put before those already chosen for the letter, whose list may not
      // exist yet.
      setReaders([added, ...(draft.recipients ?? [])])
    }
    if (['compose', 'death-notice', 'letter'].includes(params.from ?? '')) return leaveBack()
    const focus = { focus: added.id, t: String(Date.now()) }
    leave(() => router.dismissTo({ pathname: '/(tabs)/people', params: focus }))
  }

  const savePerson = async (person: Recipient) => {
    if (isPrivate && !(await unlock())) return setSaving(false)
    const latest = await fetchPerson(person.id)
    if (!latest) return offerReturn(person)
    // What was changed elsewhere may ask for something first, which the page then says.
    if (missingEntry({ values: valuesFor(latest), start: storedValues(latest), isNew: false })) return setSaving(false)
    // The page is left only after this succeeds; if it throws, the page stays with all that was
    // entered.
    await saveChanges(latest)
    leaveBack()
  }
  const offerReturn = (person: Recipient) => {
    setSaving(false)
    sheetAlert('목록에 없는 인연이에요', '다른 기기에서 지웠을 수 있어요. 다시 추가하고 저장할까요?', [
      { text: '취소', style: 'cancel' },
      { text: '다시 추가하기', onPress: () => run(() => bringBack(person)) },
    ])
  }
  const bringBack = async (person: Recipient) => {
    const restored = await restore(person.id)
    if (restored.isPrivate && !(await unlock())) return setSaving(false)
    // Goes through the whole save again, so the changes are made to the record as it came back.
    await savePerson(person)
  }

  // Only a failure resets isSaving here. Work that ends without leaving the page, such as a
  // refused unlock or a question, has to reset it itself, or the button stays blocked.
  const run = (work: () => Promise<void>) => {
    setSaving(true)
    work().catch(error => {
      setSaving(false)
      tellFailure(error)
    })
  }
  const submit = () => {
    if (!canSave || isSaving) return
    if (person) return run(() => savePerson(person))
    // An answer skips the name check below, because addToAnswer asks whether the namesake is the
    // sender instead of refusing the name.
    if (isToAnswer) run(addToAnswer)
    else if (people.some(isNamesake)) tellNameTaken()
    else run(addPerson)
  }

  return {
    submit,
    /** From the press until the page has left or the save has failed. What is shown takes no changes meanwhile. */
    isSaving,
    leave,
    guard,
  }
}

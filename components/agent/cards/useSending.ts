import { useQueryClient } from '@tanstack/react-query'
import { type Href, router } from 'expo-router'
import { useRef, useState } from 'react'
import type { Talk } from '@/components/agent/talk'
import { makeMedia } from '@/components/delivery/save/makeMedia'
import { type Beginning, startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { errorHaptic, successHaptic } from '@/device/system/haptics'
import { fingerprint } from '@/domain/delivery/letterRecord'
import { type SaveOptions, sendCostMl } from '@/domain/delivery/sendOptions'
import { withEge } from '@/domain/korean/koreanParticles'
import { recipientHasContact } from '@/domain/people/contacts'
import { isPetRecipient } from '@/domain/people/pets'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { AgentCard } from '@/domain/records/letters/agent'
import type { WrittenLetter } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { AttachmentUploadError, newSaveKey } from '@/services/letters/message'
import { useCreateMessage, useDeleteMessage, useShareNowMessage } from '@/services/letters/messageQueries'
import { isNotFound, isRefusedWith, refusalOf } from '@/services/refusal'
import { balanceMl } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

const SENT_MAILBOX: AgentCard = {
  kind: 'route',
  solo: true,
  label: '보낸 편지함 보기',
  action: { path: '/(tabs)/calendar', params: { mailbox: 'sent' } },
}

const SENT_AT_ONCE: ComposeDraft = {
  linkPreview: null,
  status: 'scheduled',
  deliveryMode: 'live_share',
  scheduledAt: null,
  deferIfAlive: true,
  repeat: false,
  bodyHandEdited: false,
  aiOriginalBody: null,
}

/** A draft or a postcard of the talk, ready to go. `key` tells it from the others. */
export type Outgoing = { key: string; beginning: Beginning; screen?: Href }

const recordOf = ({ title, attachments = [], ...draft }: ComposeDraft): ComposeDraft => ({
  ...SENT_AT_ONCE,
  ...draft,
  title: title || '제목 없음',
  attachments,
})

export const canGetLetterNow = (person: Recipient) =>
  isSelfRecipientId(person.id) || isPetRecipient(person) || recipientHasContact(person)

const tellVeluShort = (what: string, ml: number) =>
  sheetAlert('벨루가 부족해요', `${what} 보내려면 벨루 ${ml}ml가 필요해요.`, [
    { text: '닫기', style: 'cancel' },
    { text: '벨루 채우러 가기', onPress: () => router.push('/settings/points?tab=charge') },
  ])

function tellFailure(failure: unknown, isPostcard: boolean, openInCompose: () => void) {
  errorHaptic()
  const { error, message, cost = LETTER_SEND_COST_ML } = refusalOf(failure)
  if (error === 'insufficient_points') return tellVeluShort(isPostcard ? '엽서 한 통을' : '편지 한 통을', cost)
  if (error === 'daily_limit') {
    return sheetAlert('오늘은 여기까지예요', message || '오늘은 편지를 아주 많이 보내셨어요. 내일 다시 보내 주세요.')
  }
  if (failure instanceof AttachmentUploadError) {
    return showToast('사진을 올리지 못했어요\n네트워크가 안정적인 곳에서 다시 시도해 주세요', 'error')
  }
  sheetAlert('보내지 못했어요', '잠시 뒤 다시 시도하거나, 작성 화면에서 이어 보낼 수 있어요.', [
    { text: '닫기', style: 'cancel' },
    { text: '작성 화면 열기', onPress: openInCompose },
  ])
}

/** The server has said no, so the letter has certainly not gone out. */
const isRefused = (error: unknown) => isRefusedWith(error, 400, 409, 429)

export type SendState = 'unsent' | 'sending' | 'sent'
export type Sending = ReturnType<typeof useSending>

/** Sends drafts and postcards from within the talk, one at a time and each only once. */
export function useSending(talk: Talk) {
  const cache = useQueryClient()
  const unlessWriting = useUnlessWriting()
  const { mutateAsync: create } = useCreateMessage()
  const { mutateAsync: shareNow } = useShareNowMessage()
  const { mutateAsync: remove } = useDeleteMessage()
  const [sendingKey, setSendingKey] = useState<string | null>(null)
  const [sentKeys, setSentKeys] = useState<string[]>([])
  // What an answer that arrives between two renders must see.
  const taken = useRef({ isInFlight: false, sentKeys: new Set<string>() })
  /** What has reached the server. It may have gone out although its answer was lost, so it is never written twice. */
  const [written] = useState(() => new Map<string, WrittenLetter>())
  const [saveKeys] = useState(() => new Map<string, string>())

  const openInCompose = ({ key, beginning, screen }: Outgoing) =>
    unlessWriting(() =>
      startLetter(beginning, screen, href => {
        useMessageStore.setState({ draftWritten: written.get(key) ?? null, draftSaveKey: saveKeys.get(key) ?? null })
        router.push(href)
      }),
    )

  const write = async (key: string, record: ComposeDraft, options: SaveOptions) => {
    const saveKey = saveKeys.get(key) ?? newSaveKey()
    saveKeys.set(key, saveKey)
    const saved = await create({ ...record, saveKey })
    const { made, leftOut } = await makeMedia(cache, saved, options)
    if (leftOut.length > 0) showToast(leftOut.join('\n'), 'error')
    const letter = { id: saved.id, made, sharedAs: fingerprint(record) }
    written.set(key, letter)
    return letter
  }

  const share = async (key: string, { id, made = [] }: WrittenLetter) => {
    await shareNow(id).catch(async error => {
      const isGone =
        isNotFound(error) ||
        (isRefused(error) &&
          (await remove(id).then(
            () => true,
            () => false,
          )))
      if (isGone) written.delete(key)
      throw error
    })
    written.delete(key)
    return made
  }

  /** `details` are what is saved beyond the draft. Tells whether the letter has gone out. */
  const send = async (outgoing: Outgoing, details: ComposeDraft, options: SaveOptions = {}) => {
    const { key, beginning } = outgoing
    if (taken.current.isInFlight || taken.current.sentKeys.has(key)) return false
    const record = recordOf({ ...beginning.draft, ...details, narrationDeclined: !options.startNarration })
    const isPostcard = !!record.postcard
    const earlier = written.get(key)
    const needMl = sendCostMl(record, options)
    // The postage that seems to lack after an earlier try may have been paid by it.
    if (!earlier && balanceMl() < needMl) {
      tellVeluShort(isPostcard ? '엽서 한 통을' : '이 편지를', needMl)
      return false
    }

    taken.current.isInFlight = true
    setSendingKey(key)
    const made = await Promise.resolve(earlier ?? write(key, record, options))
      .then(letter => share(key, letter))
      .catch(failure => tellFailure(failure, isPostcard, () => openInCompose(outgoing)))
    taken.current.isInFlight = false
    setSendingKey(null)
    invalidate(cache, ['velu-stats'])
    refreshUser().catch(() => {})
    if (!made) return false

    taken.current.sentKeys.add(key)
    setSentKeys([...taken.current.sentKeys])
    successHaptic()
    const [person] = record.recipients ?? []
    const sent = `${withEge(person?.name ?? '', person?.relation)} ${isPostcard ? '엽서를 ' : ''}보냈어요. 보낸 편지함에서 볼 수 있어요.`
    talk.say(made.length > 0 ? `${sent} 영상·음악은 뒤에서 만들어져요.` : sent, [SENT_MAILBOX])
    return true
  }

  const stateOf = (key: string): SendState =>
    sentKeys.includes(key) ? 'sent' : key === sendingKey ? 'sending' : 'unsent'
  return { send, openInCompose, sendingKey, stateOf, isWritten: (key: string) => written.has(key) }
}

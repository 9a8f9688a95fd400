import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { AiGeneratingOverlay } from '@/components/kit/states/AiGeneratingOverlay'
import { DRAFT_EXPECTED_MS, useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { timeNow } from '@/device/system/clock'
import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { isMourning } from '@/domain/people/death'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import type { Recipient } from '@/domain/records/people/recipient'
import { dateIn } from '@/domain/time/calendarDay'
import { whenLabel } from '@/domain/time/dateTexts'
import { toISODate } from '@/domain/time/isoDate'
import { morningOfTheirDay } from '@/domain/time/night'
import { aboutPerson } from '@/domain/writing/calendarDraft'
import { useFromContext } from '@/services/writing/aiQueries'
import { showToast } from '@/stores/notices/toast'

const LINES = [
  '기념일 이야기를 떠올리고 있어요…',
  '받는 분을 생각하고 있어요…',
  '편지 초안을 쓰고 있어요…',
  '잠시만 기다려 주세요',
]
const MOURNING_LINES = ['그날을 떠올리고 있어요…', ...LINES.slice(1)]

type Options = {
  /** What the AI is told in place of the person's occasion, such as an event's own title. */
  event?: string
  notes?: string | null
  /** When it is to arrive, if not on the day; null for whenever it is written. */
  preset?: DeliveryPreset | null
  /** A draft that comes sooner needs no overlay. */
  overlayDelayMs?: number
  /** The letter's screen takes the place of this one. */
  replace?: boolean
}

const dateAhead = (days: number) => dateIn(days, toISODate(timeNow()))

const presetFor = (person: Recipient, label: string, days: number) =>
  deliveryForDay(person, { label, date: dateAhead(days), inDays: days })

/** The date here on which a letter for somebody's day leaves. */
export function leavingDate(person: Recipient, label: string, days: number) {
  const date = presetFor(person, label, days)?.date
  return date ? toISODate(morningOfTheirDay(date)) : dateAhead(days)
}

/** Has the AI draft a letter for a person's special day, and opens it. The screen places the `overlay`. */
export function useAnniversaryLetter() {
  const { mutate, isPending } = useFromContext()
  const unlessWriting = useUnlessWriting()
  // Two presses may come before the first is drawn.
  const isBusy = useRef(false)
  const later = useLater()
  const [isSlow, setSlow] = useState(false)
  const isWaiting = isPending && isSlow
  const [lines, setLines] = useState(LINES)
  const progress = useAnalyzingProgress(isWaiting, lines, DRAFT_EXPECTED_MS, true)

  const draftFor = (person: Recipient, label: string, days: number, options: Options = {}) => {
    const { preset = presetFor(person, label, days), event, notes, overlayDelayMs = 400, replace = false } = options
    isBusy.current = true
    setSlow(false)
    setLines(isMourning(label, person) ? MOURNING_LINES : LINES)
    later(overlayDelayMs, () => setSlow(true))
    // An answer that comes after the screen has gone is dropped with this callback.
    const onSettled = (written: AiDraft | undefined) => {
      isBusy.current = false
      if (!written) showToast('초안을 만들지 못해 빈 편지로 열었어요', 'error')
      const draft = { recipients: [person], ...(written && { title: written.title, body: written.draft ?? '' }) }
      const go = replace ? router.replace : router.push
      const beginning = { draft, isByAi: true, writtenFor: written && person.id, preset: preset ?? undefined }
      startLetter(beginning, '/message/compose?from=home', go)
    }
    // What arrives on the day is read then: "tomorrow" would be wrong.
    const lines = [`일정: ${event ?? `${person.name}의 ${label}`}`, `날짜: ${whenLabel(preset ? 0 : days)}`]
    if (notes) lines.push(`메모: ${notes}`)
    mutate({ text: lines.join('\n'), ...aboutPerson(person, new Date()) }, { onSettled })
  }
  const start: typeof draftFor = (...occasion) => {
    if (!isBusy.current) unlessWriting(() => draftFor(...occasion))
  }

  return { start, busy: isPending, overlay: <AiGeneratingOverlay visible={isWaiting} dim {...progress} /> }
}

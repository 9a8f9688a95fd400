import { router, useFocusEffect } from 'expo-router'
import { useCallback, useRef } from 'react'
import { useAnniversaryLetter } from '@/components/ai/useAnniversaryLetter'
import { startLetter } from '@/components/kit/screens/startLetter'
import { steadyMs } from '@/device/system/clock'
import type { Suggestion } from '@/domain/records/home/suggestion'
import { photoMatchOf, suggestedDraft } from '@/domain/suggestions/suggestedLetter'

/** The next screen may take a moment, in which a second tap must not open another. */
const GUARD_MS = 2500

/** Begins the letter of a suggestion. The screen places the `overlay`, which shows while the AI writes about an event. */
export function useSuggestionStart() {
  const eventLetter = useAnniversaryLetter()
  const guardedUntil = useRef(0)
  useFocusEffect(
    useCallback(() => {
      guardedUntil.current = 0
    }, []),
  )

  const start = (suggestion: Suggestion) => {
    if (steadyMs() < guardedUntil.current) return
    guardedUntil.current = steadyMs() + GUARD_MS
    const { recipient, calendarEvent, question, preset } = suggestion
    if (calendarEvent) {
      const { title, days, notes } = calendarEvent
      return eventLetter.start(recipient, title, days, { event: title, notes, preset: preset ?? null })
    }
    if (question) return router.push({ pathname: '/ai/interview', params: { q: question, rid: recipient.id } })

    const draft = suggestedDraft(suggestion)
    const attachHint = !draft.attachments?.length
    const params = { from: 'home', ...(draft.postcard?.place === '' && { pcPlace: '1' }) }
    startLetter(
      { draft, isByAi: true, attachHint, photoMatch: photoMatchOf(suggestion), preset },
      { pathname: '/message/compose', params },
    )
  }
  return { start, overlay: eventLetter.overlay }
}

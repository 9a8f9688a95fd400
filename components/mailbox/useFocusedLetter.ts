import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { useScreenFocused } from '@/components/kit/screens/active'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { type MailboxRequest, requestKey } from '@/domain/mailbox/mailboxChoice'
import type { MailboxItem } from '@/domain/mailbox/mailItems'

const WAIT_SHOWN_AFTER_MS = 300
const WAIT_MAX_MS = 10_000
const FADE = { toValue: 0, delay: 3500, duration: 700, useNativeDriver: NATIVE_DRIVER }

/** What the user reads while a letter is waited for, by the mailbox that was asked for. */
export function waitLabels(mailbox: string | undefined) {
  if (mailbox === 'sent') return ['편지를 보내고 있어요…', '보낸 편지함에 담고 있어요…']
  return mailbox === 'scheduled' ? ['편지를 예약하고 있어요…', '보낼 편지함에 담고 있어요…'] : ['편지함에 담고 있어요…']
}

/** The card that the user is led to. `visit` is another each time that a letter is asked for, also for the same. */
export type FocusedCard = { visit: string; key: string; light?: Animated.Value }

/** Waits until the letter that the user is led to is among the `items`, and lights it up for a while. */
export function useFocusedLetter(request: MailboxRequest, items: readonly MailboxItem[]) {
  const isInFront = useScreenFocused()
  const [opacity] = useState(() => new Animated.Value(0))
  const [found, setFound] = useState<{ visit: string; key: string; isLit: boolean }>()
  const [waitShownFor, setWaitShownFor] = useState<string>()

  const visit = requestKey(request)
  const isAwaited = !!request.focus && found?.visit !== visit
  const item = isAwaited && isInFront && items.find(item => item.kind === 'message' && item.letter.id === request.focus)
  if (item) setFound({ visit, key: item.key, isLit: true })
  else if (found && found.visit !== visit) setFound(undefined)

  useEffect(() => {
    if (!isAwaited) return
    const show = setTimeout(setWaitShownFor, WAIT_SHOWN_AFTER_MS, visit)
    const giveUp = setTimeout(setWaitShownFor, WAIT_MAX_MS, undefined)
    return () => {
      clearTimeout(show)
      clearTimeout(giveUp)
      setWaitShownFor(undefined)
    }
  }, [isAwaited, visit])

  useEffect(() => {
    if (!found?.isLit) return
    opacity.setValue(1)
    const fade = Animated.timing(opacity, FADE)
    fade.start(({ finished }) => finished && setFound({ ...found, isLit: false }))
    return () => fade.stop()
  }, [found, opacity])

  const card: FocusedCard | undefined = found && {
    visit: found.visit,
    key: found.key,
    light: found.isLit ? opacity : undefined,
  }
  return { card, isWaitShown: isAwaited && waitShownFor === visit }
}

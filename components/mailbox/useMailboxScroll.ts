import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Animated, type FlatList, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useHeaderSizes } from '@/components/mailbox/header/headerSizes'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { Mailbox } from '@/domain/mailbox/mailboxes'
import type { MailboxItem } from '@/domain/mailbox/mailItems'
import { clamp } from '@/domain/math/clamp'

/** A longer way is jumped: the cards on it could not be drawn as fast as they would pass. */
const GLIDE_MAX_PX = 3000
const GLIDE_MAX_MS = 1000
const ON_ITS_WAY_MS = 1500

/** Scrolls the mailbox, and tells the header how far to fold. */
export function useMailboxScroll(list: RefObject<FlatList<MailboxItem> | null>, mailbox: Mailbox) {
  const { foldedAt, namesHeight } = useHeaderSizes()
  const [fold] = useState(() => new Animated.Value(0, { useNativeDriver: NATIVE_DRIVER }))
  const [isFolded, setFolded] = useState(false)
  const page = useRef({ offset: 0, fold: 0, openUntil: 0 })
  const sent = useRef({ to: 0, at: 0 })

  const foldTo = (offset: number) => {
    const next = clamp(offset, 0, foldedAt)
    if (next === page.current.fold) return
    page.current.fold = next
    fold.setValue(next)
    setFolded(next >= namesHeight)
  }
  const scrollTo = (offset: number) => {
    sent.current = { to: offset, at: Date.now() }
    list.current?.scrollToOffset({ offset, animated: Math.abs(offset - page.current.offset) <= GLIDE_MAX_PX })
  }

  // Another mailbox begins with its first letter, under a header that stays as it is.
  const beginList = useEffectEvent(() => {
    if (page.current.offset > foldedAt) list.current?.scrollToOffset({ offset: foldedAt, animated: false })
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each mailbox
  useLayoutEffect(() => beginList(), [mailbox])

  return {
    fold,
    isFolded,
    scrollTo,
    /** The page was last sent there, and is on its way or has stayed. */
    keepsTo: (offset: number) =>
      offset === sent.current.to &&
      (Date.now() - sent.current.at < ON_ITS_WAY_MS || Math.abs(offset - page.current.offset) < 2),
    /** The header opens at once, and stays open while the page is on its way. */
    toTop: () => {
      if (page.current.offset > 0) page.current.openUntil = Date.now() + GLIDE_MAX_MS
      foldTo(0)
      scrollTo(0)
    },
    onScroll: ({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) => {
      if (contentOffset.y > page.current.offset) page.current.openUntil = 0
      page.current.offset = contentOffset.y
      if (Date.now() >= page.current.openUntil) foldTo(contentOffset.y)
    },
  }
}

export type MailboxScroll = ReturnType<typeof useMailboxScroll>

/*
 * Shows the notices in a bottom sheet and passes on what the user decides about them. `Notices`
 * takes its pages from `useNoticePages` and sends each answer with the id of the page in view,
 * after which the sheet closes or that page is dropped. `HomeNoticeSheet` adds the footer that
 * puts all of them off for today. It also keeps whether the text is scrolled, because that decides
 * if a drag anywhere may move the sheet.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { SCREEN_SCALE } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet, type BottomSheetFooter } from '@/components/kit/sheets/BottomSheet'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { sideKeys } from '@/device/input/scrolling/swipedPages'
import { openOutside } from '@/device/sharing/browser'
import { tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { NoticePager } from './NoticePager'
import { useNoticePages } from './useNoticePages'

/** Empty space gives way much faster than the rest of a small screen. */
const tight = (size: number) => Math.round(size * clamp(1 - 4.6 * (1 - SCREEN_SCALE), 0.5, 1))

type Props = {
  /** Null keeps the sheet closed. */
  notices: HomeNotice[] | null
  onClose: () => void
  onConfirm: (id: string) => void
  onSnoozeToday: () => void
  onNeverShow: (id: string) => void
}

/**
 * The snooze is left out because it belongs to the footer, which the sheet draws outside these
 * contents.
 */
type ContentProps = Omit<Props, 'onSnoozeToday'> & { onScrolled: (isScrolled: boolean) => void }

function Notices({ notices, onClose, onConfirm, onNeverShow, onScrolled }: ContentProps) {
  const { soil } = useColors()
  const { pages, index, turnTo, drop, isDropping, motion } = useNoticePages(notices ?? [])
  const current = pages[index]
  // Also covers an index that has no page, so everything below can rely on `current`.
  if (!current) return null

  const answer = (tell: (id: string) => void, link?: string) => {
    // While an answered page is on its way out, a second tap would answer again. Once `notices` is
    // null the sheet has been told to close, and taps no longer count.
    if (isDropping || !notices) return
    tapHaptic()
    // A leading slash means a screen of the app, as in `/settings/points`; any other link opens
    // outside it. An empty link does neither, and counts as no link below.
    if (link?.startsWith('/')) router.push(link)
    else if (link) openOutside(link)
    tell(current.id)
    // A link leads away from home, so the sheet closes even when pages remain. Without one, the
    // first of three pages is dropped and the last one closes the sheet. "Never show" passes no
    // link, so it opens nothing even on a notice that has one.
    if (link || pages.length === 1) onClose()
    else drop()
  }
  return (
    <View style={styles.content} {...sideKeys(by => turnTo(index + by))}>
      <ShadowScrollView
        gap={tight(24)}
        wrapStyle={styles.reading}
        onScroll={({ nativeEvent }) => onScrolled(nativeEvent.contentOffset.y > 0)}
      >
        <Animated.View style={motion}>
          <NoticePager pages={pages} index={index} onIndexChange={turnTo} />
        </Animated.View>
      </ShadowScrollView>
      <View style={styles.buttons}>
        <UnderlineButton fontSize={17} color={soil[900]} onPress={() => answer(onConfirm, current.ctaUrl)}>
          {current.ctaLabel || '확인했어요'}
        </UnderlineButton>
        <Text aria-hidden style={[styles.quiet, { color: soil[600] }]}>
          ·
        </Text>
        <Pressable
          role="button"
          aria-label="이 공지 다시 보지 않기"
          hitSlop={{ top: 10, bottom: 10, left: 6, right: 10 }}
          onPress={() => answer(onNeverShow)}
        >
          <Text style={[styles.quiet, { color: soil[600] }]}>다시 보지 않기</Text>
        </Pressable>
      </View>
    </View>
  )
}

/** What the service announces, one notice to a page. */
export function HomeNoticeSheet({ onSnoozeToday, ...props }: Props) {
  const { soil } = useColors()
  // A long notice is scrolled back to its top before a pull takes the sheet along.
  const [isScrolled, setScrolled] = useState(false)
  // The floor of 44 keeps the row easy to hit. At a screen scale of 0.9 `tight` multiplies by
  // 0.54, which makes 60 into 32, and the floor wins.
  const footer: BottomSheetFooter = {
    height: Math.max(44, tight(60)),
    render: ({ textRise, close }) => {
      // As `textRise` goes from 0 to 1, the words fade in and rise 28 px to their place.
      const translateY = textRise.interpolate({ inputRange: [0, 1], outputRange: [28, 0] })
      const snooze = () => {
        tapHaptic()
        onSnoozeToday()
        close()
      }
      return (
        <Pressable role="button" onPress={snooze} style={styles.snooze}>
          <Animated.View style={{ opacity: textRise, transform: [{ translateY }] }}>
            <Text style={[styles.quiet, { color: soil[700] }]}>오늘은 그만보기</Text>
          </Animated.View>
        </Pressable>
      )
    },
  }
  // `isScrolled` is put back only when the sheet has gone, so the next opening starts with the
  // whole area ready to be dragged.
  return (
    <BottomSheet
      visible={!!props.notices}
      label="공지"
      tone="home"
      footer={footer}
      dragWholeArea={!isScrolled}
      onClose={props.onClose}
      onClosed={() => setScrolled(false)}
    >
      <Notices {...props} onScrolled={setScrolled} />
    </BottomSheet>
  )
}

/**
 * `reading` reaches `spacing.lg` past its parent on both sides, and each page in `NoticePager` is
 * padded by the same amount. Change one with the other, or the text no longer lines up with the
 * buttons.
 */
const styles = StyleSheet.create({
  content: { flexShrink: 1 },
  reading: { marginHorizontal: -spacing.lg },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    gap: 12,
    marginTop: tight(60),
    marginBottom: tight(30),
  },
  quiet: { fontSize: 15, fontWeight: 500 },
  snooze: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
})

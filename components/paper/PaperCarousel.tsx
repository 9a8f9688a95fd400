import { useEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { InTurn } from '@/components/kit/motion/InTurn'
import { useLater } from '@/components/kit/motion/useLater'
import { useContentWidth, useIsTablet, vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { selectionHaptic, tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'
import { orderedPaperIds, type PaperId, paperInfo } from '@/domain/paper/papers'
import { ChosenBadge, PaperSwatch } from './PaperSwatch'

const CARD = { width: vs(240), height: vs(330) }
const GAP = vs(40)
const PITCH = CARD.width + GAP
/** A browser neither snaps nor tells when a scroll has ended: what stands still so long has come to rest. */
const SETTLE_MS = 120

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

type Props = {
  /** The paper in use, which comes first. */
  current: PaperId
  /** The paper in the middle. */
  focused: PaperId
  onFocus: (id: PaperId) => void
  /** The paper in the middle was pressed. */
  onTry: () => void
}

/** All papers side by side. The row begins at its far end and glides back, which shows that there are more. */
export function PaperCarousel({ current, focused, onFocus, onTry }: Props) {
  const { soil, stone } = useColors()
  const isTablet = useIsTablet()
  const ids = orderedPaperIds(current)
  const inset = Math.max(20, (useContentWidth() - CARD.width) / 2)
  const [isIntroOver, setIntroOver] = useState(false)
  const { scrollRef, scrollToChip, ...row } = useAutoScrollChip({
    introPeek: true,
    introPad: inset,
    introEaseOutMs: 1000,
    onIntroComplete: () => setIntroOver(true),
  })
  const later = useLater()

  // A newly chosen paper has moved to the front. A browser can't scroll there while a letter covers the screen.
  const isActive = useScreenActive()
  const front = useRef<PaperId>(undefined)
  useEffect(() => {
    if (!isActive || front.current === current) return
    if (front.current) scrollRef.current?.scrollTo({ x: 0, animated: false })
    else scrollToChip(current, inset)
    front.current = current
  }, [isActive, current, inset, scrollRef, scrollToChip])

  const scrollTo = (index: number) => scrollRef.current?.scrollTo({ x: index * PITCH })
  const settle = (offset: number) => {
    const index = clamp(Math.round(offset / PITCH), 0, ids.length - 1)
    const id = ids[index]
    if (Math.abs(offset - index * PITCH) > 1) scrollTo(index)
    if (!id || id === focused) return
    selectionHaptic()
    onFocus(id)
  }
  const settleIn = (ms: number, { nativeEvent: { contentOffset } }: ScrollEvent) => {
    const { x } = contentOffset
    if (isIntroOver) later(ms, () => settle(x))
  }
  const press = (id: PaperId) => {
    if (id !== focused) return scrollTo(ids.indexOf(id))
    tapHaptic()
    onTry()
  }

  return (
    <View>
      <ScrollView
        ref={scrollRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={PITCH}
        disableIntervalMomentum
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingLeft: inset, paddingRight: Math.max(0, inset - GAP), paddingBottom: vs(34) }}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
        onScroll={event => {
          row.onScroll(event)
          settleIn(SETTLE_MS, event)
        }}
        onMomentumScrollEnd={event => settleIn(0, event)}
      >
        {ids.map(id => (
          <View key={id} style={styles.slot} onLayout={row.onChipLayout(id)}>
            <View style={styles.badge}>{id === current && <ChosenBadge size={34} />}</View>
            <Text style={[styles.name, { color: soil[900] }]}>{paperInfo(id).name}</Text>
            <Text numberOfLines={2} style={[styles.desc, { color: stone[500] }]}>
              {paperInfo(id).desc}
            </Text>
            <InTurn style={CARD}>
              <PaperSwatch id={id} {...CARD} lines={9} tall onPress={() => press(id)} />
            </InTurn>
          </View>
        ))}
      </ScrollView>
      {/* On a tablet the row ends where the screen doesn't. */}
      {isTablet && <EdgeFade edge="left" size={GAP} color={soil[25]} />}
      {isTablet && <EdgeFade edge="right" size={GAP} color={soil[25]} />}
    </View>
  )
}

const styles = StyleSheet.create({
  slot: { width: CARD.width, marginRight: GAP, alignItems: 'center' },
  badge: { height: 40 },
  name: { fontSize: 17, fontWeight: 700 },
  // It takes up what the longest of them needs, so that the samples stand in one line.
  desc: {
    flexGrow: 1,
    minHeight: 38,
    marginTop: 4,
    marginBottom: vs(18),
    fontSize: 13.5,
    lineHeight: 19,
    textAlign: 'center',
  },
})

/*
 * Shows a card that opens the guide tab of the wallet, with liquid that rises over its words. The
 * start is a chain: a wait for layout, then a watch on the lower half of the card, then another
 * wait once that half has been seen. The words are drawn twice with the same layout, once on the
 * card and once as the overlay of the liquid in a colour that suits it. Only the first copy is
 * there for screen readers, and presses go through the liquid to the card.
 */
import { router } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { VeluLevelPreview } from '@/components/kit/liquid/VeluLevelPreview'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { watchOnScreen } from '@/device/drawing/onScreen'
import { veluOnColor } from '@/domain/wallet/veluColor'
import { useVeluColor } from '@/stores/look/veluColor'

/**
 * The watch on the screen position begins only after this time.
 */
const LAID_OUT_MS = 350
const RISE_AFTER_MS = 1000
const LABEL = '벨루 가이드 보기'

/**
 * Both copies come from this one component, so their lines fall in the same places and the text
 * seems to change colour where the liquid covers it. Without a quiet colour the second line takes
 * the ink, as it does on the liquid.
 */
const Words = ({ ink, quiet = ink }: { ink: string; quiet?: string }) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text style={[styles.title, { color: ink }]}>{'벨루는 어디에 쓰이고\n어떻게 줄어들까요?'}</Text>
      <Text style={[styles.line, { color: quiet }]}>{LABEL}</Text>
    </View>
    <FontIcon name="chevron-forward" size={vs(22)} color={ink} />
  </View>
)

/** Leads to the wallet's guide. Liquid rises in it once half of it has been scrolled into view. */
export function VeluGuideBanner() {
  const { card, soil, stone } = useColors()
  const onLiquid = veluOnColor(useVeluColor())
  // Points to an empty view over the lower 50% of the card. Watching that view instead of the card
  // is what makes half of the card the threshold. It is marked as not collapsable because Android
  // may otherwise flatten a view that draws nothing, leaving no native view to measure.
  const lowerHalf = useRef<View>(null)
  const isLaidOut = useElapsed(LAID_OUT_MS)
  const [isSeen, setSeen] = useState(false)
  const isRising = useElapsed(RISE_AFTER_MS, isSeen)
  useEffect(() => {
    // What watchOnScreen returns becomes the cleanup of the effect, so the watch ends on unmount.
    // It also ends when isSeen turns true, since that reruns the effect and the condition then
    // fails.
    if (isLaidOut && !isSeen && lowerHalf.current) return watchOnScreen(lowerHalf.current, setSeen)
  }, [isLaidOut, isSeen])
  return (
    <PressCard
      aria-label={LABEL}
      onPress={() => router.push('/settings/points?tab=guide')}
      style={[styles.card, { backgroundColor: card }]}
    >
      <View ref={lowerHalf} collapsable={false} style={styles.lowerHalf} />
      <Words ink={soil[900]} quiet={stone[500]} />
      <View aria-hidden style={styles.liquid}>
        <VeluLevelPreview fillPct={20} lively riseWhen={isRising} overlay={<Words ink={onLiquid} />} />
      </View>
    </PressCard>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.lg, ...CARD_SHADOW },
  lowerHalf: { ...StyleSheet.absoluteFill, top: '50%' },
  liquid: { ...StyleSheet.absoluteFill, borderRadius: radius.lg, overflow: 'hidden', pointerEvents: 'none' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: hs(20),
    paddingTop: pv(24),
    paddingBottom: pv(36),
  },
  texts: { flex: 1, gap: pv(8) },
  title: { fontSize: fv(20), lineHeight: fv(28), fontWeight: 600 },
  line: { fontSize: fv(14), lineHeight: fv(20) },
})

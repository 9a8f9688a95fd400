/*
 * Offers the ways to a new portrait as a row of round chips: a realistic one first, then the
 * character styles, then an upload from the album. One helper builds them all and registers each
 * chip's layout under its key, which the auto-scroll hook needs to find a chip. A press either
 * asks for a generation, with the style's key or with nothing for a realistic one, or starts the
 * upload.
 */
import { type ReactNode, useEffect } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { VaultRow } from '@/components/media/vault/VaultRow'
import { useToday } from '@/device/system/clock'
import { cardEventInSeason } from '@/domain/cards/seasons'
import { PORTRAIT_CHARACTER_STYLES, REAL_SAMPLE, usePictureGender } from './characterStyles'

/**
 * Diameter of the circles and least width of a chip, so that a short label doesn't narrow the row.
 */
const SIDE = vs(80)
/**
 * Kept outside the component, so the hook gets the same object on each render. `introPad` is also
 * used for the scroll below.
 */
const INTRO = { introPeek: true, introPad: spacing.xl, introPauseMs: 700, introEaseOutMs: 1000 }

type Props = {
  /** Without a style, the portraits are to look like photos. */
  onGenerate: (style?: string) => void
  onUpload: () => void
}

/** The ways to a new portrait. */
export function StyleChips({ onGenerate, onUpload }: Props) {
  const { card, soil } = useColors()
  const gender = usePictureGender()
  // Styles with a season are filtered by this day, so `xmas3d` shows only while the `christmas`
  // event is on. Styles without one are always shown.
  const today = useToday()
  const { scrollRef, scrollToChip, onChipLayout, onScroll, onScrollViewLayout, onContentSizeChange } =
    useAutoScrollChip(INTRO)
  // 'real' has to match the key under which the first chip registers its layout.
  useEffect(() => scrollToChip('real', INTRO.introPad), [scrollToChip])

  // A plain function that returns an element, not a component, so it needs no identity that lasts
  // between renders. 'real' and 'album' share the keys with the character styles, so no style may
  // use either name. The picture is hidden from screen readers, which leaves the label to name the
  // chip.
  const chip = (key: string, label: string, picture: ReactNode, onPress: () => void) => (
    <PressCard key={key} onLayout={onChipLayout(key)} onPress={onPress} style={styles.chip}>
      <View aria-hidden style={[styles.circle, { backgroundColor: card }]}>
        {picture}
      </View>
      <Text numberOfLines={1} style={[styles.label, { color: soil[800] }]}>
        {label}
      </Text>
    </PressCard>
  )
  const sampleOf = (source: ImageSourcePropType) => <Image source={source} style={styles.circle} />
  const icon = (
    <ThemedImage
      source={require('@/assets/images/icons/point/point-icon-photo-first.png')}
      resizeMode="contain"
      style={styles.icon}
    />
  )
  // `onGenerate` is called through arrows, so that nothing a press passes along can be taken for a
  // style.
  return (
    <VaultRow
      ref={scrollRef}
      onScroll={onScroll}
      onLayout={onScrollViewLayout}
      onContentSizeChange={onContentSizeChange}
      contentContainerStyle={styles.row}
    >
      {chip('real', '실사 AI', sampleOf(REAL_SAMPLE[gender]), () => onGenerate())}
      {PORTRAIT_CHARACTER_STYLES.filter(({ season }) => !season || cardEventInSeason(season, today)).map(
        ({ key, label, sample }) => chip(key, label, sampleOf(sample[gender]), () => onGenerate(key)),
      )}
      {chip('album', '직접 올리기', icon, onUpload)}
    </VaultRow>
  )
}

const styles = StyleSheet.create({
  row: { gap: vs(6) },
  chip: { minWidth: SIDE, alignItems: 'center', gap: pv(8) },
  circle: { width: SIDE, height: SIDE, borderRadius: SIDE / 2, alignItems: 'center', justifyContent: 'center' },
  icon: { width: SIDE * 0.62, height: SIDE * 0.62 },
  label: { fontSize: 13, lineHeight: 18, fontWeight: 500 },
})

/*
 * Draws the blurred title bar of the people tab and lines its title row up with the bell of the
 * home tab. The header reports its measured size through onHeight, and the height prop brings that
 * size back in, which tells the row how far to shift. While height is still 0 the row is fully
 * transparent, so it isn't seen jumping into place. The children share the row with the title and
 * end up at its right side.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { BlurTitleHeader } from '@/components/kit/screens/BlurHeader'
import { HEADER_TOP, homeBellCenter, TITLE_LEFT } from '@/components/kit/screens/tabHeader'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, spacing, useColors } from '@/components/kit/theme'

/**
 * Space under the row. The sum for the row's middle takes it off again, so padding and sum have to
 * use the same value.
 */
const BELOW = 16
/** From the add button to the right edge of the screen. */
const HEADER_RIGHT = spacing.lg + 10

type Props = {
  /** 0 until it was measured. */
  height: number
  onHeight: (height: number) => void
  /** How many people there are, once that is known. */
  count?: number
  onPressTitle: () => void
  children: ReactNode
}

/** The title of the people tab, on one line with the bell of the home tab. */
export function PeopleHeader({ height, onHeight, count, onPressTitle, children }: Props) {
  const { soil, stone, card } = useColors()
  const { top } = useSafeAreaInsets()
  // The row's content lies between top + HEADER_TOP and height - BELOW, and its middle is the mean
  // of the two. If they are 60 and 120 - 16 = 104, the middle is 82, and a bell centred at 80
  // gives a translateY of -2.
  const middle = (top + HEADER_TOP + height - BELOW) / 2
  const translateY = homeBellCenter(top).y - middle
  return (
    <BlurTitleHeader onHeight={onHeight}>
      <View style={[styles.row, { opacity: height && 1, transform: [{ translateY }] }]}>
        <TapScale role="heading" tabIndex={-1} onPress={onPressTitle} style={styles.title}>
          <Text style={[styles.word, { color: soil[900] }]}>인연</Text>
          {count !== undefined && (
            <View style={[styles.chip, { backgroundColor: card }]}>
              <Text style={[styles.count, { color: stone[500] }]}>{`${count}명`}</Text>
            </View>
          )}
        </TapScale>
        {children}
      </View>
    </BlurTitleHeader>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: HEADER_TOP,
    paddingBottom: BELOW,
    paddingLeft: TITLE_LEFT,
    paddingRight: HEADER_RIGHT,
    pointerEvents: 'box-none',
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  word: { fontFamily: fonts.display, fontSize: 26, lineHeight: 34, letterSpacing: -0.4 },
  chip: { borderRadius: radius.full, paddingVertical: pv(3), paddingHorizontal: vs(9) },
  count: { fontSize: 14, fontWeight: 600 },
})

import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { vs } from '@/components/kit/scale'
import { homeBellCenter, TITLE_LEFT } from '@/components/kit/screens/tabHeader'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'

export const TAB = { fontSize: 26, line: 34, below: 10 }
export const CHIP = { size: vs(80), above: 8, gap: 4, line: 18, fade: 20 }
/** How wide a Hangul syllable of the tabs' face is, against its size. */
const SYLLABLE = 0.86

/** The sizes of the two bars, added up from what they are made of: nothing has to wait until it was measured. */
export function useHeaderSizes() {
  const { top: inset } = useSafeAreaInsets()
  const fontScale = useEffectiveFontScale()
  const halfLine = (TAB.line * fontScale) / 2
  // The tabs stand on one line with the bell of the home tab.
  const middle = homeBellCenter(inset).y
  const tabsHeight = Math.round(middle + halfLine + TAB.below)
  const namesHeight = Math.ceil(2 * (CHIP.gap + CHIP.line * fontScale))
  const peopleHeight = CHIP.above + CHIP.size + namesHeight + CHIP.fade
  return {
    inset,
    tabsTop: middle - halfLine,
    tabsHeight,
    namesHeight,
    peopleHeight,
    height: tabsHeight + peopleHeight,
    /** The first chip stands under the middle of the first tab, a word of two syllables. */
    chipsLeft: TITLE_LEFT + SYLLABLE * TAB.fontSize * fontScale - CHIP.size / 2,
    /** The page scrolls so far until the names have faded and the tabs have slid away. */
    foldedAt: namesHeight + tabsHeight,
  }
}

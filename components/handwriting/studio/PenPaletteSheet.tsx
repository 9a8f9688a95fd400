/*
 * Offers recent pen colours as swatches, and a second sheet with a wheel for the rest. The number
 * of swatches follows from the measured width, so they fill at most two rows. A colour from either
 * sheet ends in `take`, which hands it to the owner and closes both.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { VeluColorSheet } from '@/components/kit/liquid/color/VeluColorSheet'
import { VeluColorWheelButton } from '@/components/kit/liquid/color/VeluColorWheelButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { HW_BLACK, hwDisplayColor, isNearWhite, isSameColor, paletteOf } from '@/domain/handwriting/penColors'
import { useThemeMode } from '@/stores/look/theme'

const SWATCH = 48
const GAP = 14
const ROWS = 2
/**
 * Swatches to a row until the palette has been measured.
 */
const UNMEASURED_ROW = 6
const WHEEL = '다른 펜 색 고르기'

/**
 * `color` is the stored pen colour, and `shown` is how it looks in the current theme. The label
 * names the stored one, while the fill and the tick follow the shown one, so that the tick stands
 * out from what is really on the screen.
 */
function Swatch({ color, isChosen, onPress }: { color: string; isChosen: boolean; onPress: () => void }) {
  const { soil, white, hairlineStrong } = useColors()
  const shown = hwDisplayColor(color, useThemeMode() === 'dark')
  return (
    <PressCard
      tension
      role="radio"
      aria-label={`펜 색 ${color}`}
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.swatch, { backgroundColor: shown, borderColor: hairlineStrong }]}
    >
      {isChosen && (
        <>
          <View style={[styles.ring, { borderColor: soil[900] }]} />
          <FontIcon name="checkmark-sharp" size={26} color={isNearWhite(shown) ? HW_BLACK : white} />
        </>
      )}
    </PressCard>
  )
}

type Props = {
  visible: boolean
  color: string
  recent: string[]
  onChoose: (color: string) => void
  onClose: () => void
}

/** The colours last written with, and behind them the wheel with all others. */
export function PenPaletteSheet({ visible, color, recent, onChoose, onClose }: Props) {
  const [size, measure] = useMeasuredSize()
  const [isAtWheel, setAtWheel] = useState(false)
  // The wheel is a sheet of its own, so its opening is handed to `choose` along with the closing
  // of this one, instead of being set directly on the press.
  const { choose, onClosed } = useSheetChoice(onClose)
  // The swatches keep their places while the sheet slides away.
  const [offered, setOffered] = useState(recent)
  // Setting state while rendering makes React run this component again at once with the same
  // props; `offered` then equals `recent`, so it ends after one more pass. A list that changes
  // while the sheet is hidden is taken over at the next opening.
  if (visible && offered !== recent) setOffered(recent)
  // The last swatch has no gap after it, so one gap is added to the width before dividing. For 328
  // pixels, 342 / 62 = 5.5 gives 5 in a row, which take 5 * 48 + 4 * 14 = 296, and 10 are asked of
  // `paletteOf`. A very narrow row still holds one.
  const inRow = size ? Math.max(1, Math.floor((size.width + GAP) / (SWATCH + GAP))) : UNMEASURED_ROW
  // Serves the swatches and the wheel alike, so neither sheet is left open whichever of them the
  // colour came from.
  const take = (picked: string) => {
    onChoose(picked)
    onClose()
    setAtWheel(false)
  }
  return (
    <>
      <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
        <BottomSheetPrompt>펜 색을 골라요</BottomSheetPrompt>
        <View role="radiogroup" style={styles.palette} onLayout={measure}>
          {paletteOf(offered, ROWS * inRow).map(swatch => (
            <Swatch key={swatch} color={swatch} isChosen={isSameColor(swatch, color)} onPress={() => take(swatch)} />
          ))}
        </View>
        <View style={styles.wheel}>
          <VeluColorWheelButton label={WHEEL} size={SWATCH} onPress={choose(() => setAtWheel(true))} />
        </View>
      </BottomSheet>
      <VeluColorSheet
        label={WHEEL}
        visible={isAtWheel}
        current={color}
        onConfirm={take}
        onClose={() => setAtWheel(false)}
      />
    </>
  )
}

/**
 * The ring is placed from inside the 1 pixel border, so it reaches 5 pixels beyond the swatch.
 * That is less than `GAP`, so it does not touch a neighbour.
 */
const styles = StyleSheet.create({
  palette: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: GAP },
  swatch: {
    width: SWATCH,
    height: SWATCH,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SWATCH / 2,
    borderWidth: 1,
  },
  ring: { position: 'absolute', inset: -6, borderRadius: SWATCH, borderWidth: 2.5 },
  wheel: { alignItems: 'center', paddingTop: pv(28), paddingBottom: pv(8) },
})

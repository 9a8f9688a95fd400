/*
 * Shows a sheet with a scrolling row of paper samples and reports the one that is tapped. The
 * order comes from `orderedPaperIds(current)`, and place 0 alone gets the selected swatch and the
 * darker name, so the marking is right only while the current paper comes first. A tap goes
 * through `useSheetChoice`, which is tied to the sheet by `onClose` and `onClosed`.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { PaperSwatch } from '@/components/paper/PaperSwatch'
import { tapHaptic } from '@/device/system/haptics'
import { orderedPaperIds, type PaperId, paperInfo, type Stationery } from '@/domain/paper/papers'

/**
 * Spread as props on each swatch. `styles.paper` takes its width from here too, so a name is cut
 * to the width of its sample.
 */
const SWATCH = { width: 100, height: 138, compact: true, tall: true, lines: 6 }

type Props = {
  visible: boolean
  current: Stationery
  onClose: () => void
  /** Once the sheet has gone. */
  onPick: (paper: PaperId) => void
}

/** Samples of all papers, the letter's own first. */
export function PaperPickerSheet({ visible, current, onClose, onPick }: Props) {
  const { card, soil, stone } = useColors()
  const { choose, onClosed } = useSheetChoice(onClose)
  const pick = (paper: PaperId) => {
    tapHaptic()
    // `choose` returns a function, so the second pair of parentheses is what makes the choice.
    // Without it a tap would only be felt.
    choose(() => onPick(paper))()
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>어떤 편지지에 담을까요?</BottomSheetPrompt>
      <View style={styles.bleed}>
        <FadingRow color={card} contentContainerStyle={styles.papers}>
          {orderedPaperIds(current).map((id, place) => (
            <View key={id} style={styles.paper}>
              <PaperSwatch id={id} {...SWATCH} selected={place === 0} onPress={() => pick(id)} />
              <Text
                aria-hidden
                numberOfLines={1}
                style={[styles.name, { color: place === 0 ? soil[900] : stone[500] }]}
              >
                {paperInfo(id).name}
              </Text>
            </View>
          ))}
        </FadingRow>
      </View>
      <Text style={[styles.hint, { color: stone[500], borderColor: soil[75] }]}>
        기본 편지지는 내 편지지에서 바꿀 수 있어요
      </Text>
    </BottomSheet>
  )
}

/**
 * `bleed` widens the row by `spacing.lg` on both sides and `papers` pads its content by the same
 * amount, so samples scroll out to the wider edge while the first one starts where it would have
 * without either.
 */
const styles = StyleSheet.create({
  bleed: { marginHorizontal: -spacing.lg },
  papers: { gap: vs(14), paddingHorizontal: spacing.lg, paddingTop: 12 },
  paper: { width: SWATCH.width, gap: pv(12) },
  name: { fontSize: 14, lineHeight: 20, fontWeight: 600, textAlign: 'center' },
  hint: { marginTop: pv(24), paddingTop: pv(18), borderTopWidth: 1, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})

/*
 * Shows one pressable row, with a question at its left and the name of the present paper at its
 * right, and a rule below. It keeps no state: `paperInfo` looks the name up at each render, so a
 * new `paper` is enough to change it, and a press is handed on to `onPress`.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { paperInfo, type Stationery } from '@/domain/paper/papers'
import { Question, Rule } from './Question'

/** Names the letter's paper, and leads to the others. */
export function PaperRow({ paper, onPress }: { paper: Stationery; onPress: () => void }) {
  const { card, soil, stone } = useColors()
  return (
    <>
      <Pressable
        role="button"
        onPress={() => {
          tapHaptic()
          onPress()
        }}
      >
        <Question text="어떤 편지지에 담을까요?">
          <View style={[styles.chip, { backgroundColor: card }]}>
            <Text numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
              {paperInfo(paper).name}
            </Text>
            <FontIcon name="chevron-forward" size={vs(16)} color={stone[500]} />
          </View>
        </Question>
      </Pressable>
      <Rule />
    </>
  )
}

/**
 * The chip stops at 180 and the name shrinks inside it, so a long name is cut and the arrow stays
 * visible.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(2),
    maxWidth: 180,
    paddingVertical: pv(10),
    paddingLeft: vs(16),
    paddingRight: vs(10),
    borderRadius: radius.full,
  },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: 600 },
})

import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { type Picture, RoundPicture } from './Faces'

type Direction = 'prev' | 'next'
type OnStep = (id: string, dir: Direction) => void

function StepButton({ dir, to, onStep }: { dir: Direction; to: string | undefined; onStep: OnStep }) {
  const { soil, stone } = useColors()
  const color = to ? soil[700] : stone[200]
  const isBack = dir === 'prev'
  return (
    <TapScale disabled={!to} onPress={() => to && onStep(to, dir)} style={[styles.button, !isBack && styles.forward]}>
      <FontIcon name={isBack ? 'chevron-back' : 'chevron-forward'} size={18} color={color} />
      <Text style={[styles.label, { color }]}>{isBack ? '이전 편지' : '다음 편지'}</Text>
    </TapScale>
  )
}

type Props = {
  /** The ids of all letters from or to one person, oldest first. */
  sequence: readonly string[]
  /** Of the letter on screen. One that isn't in the sequence has neither neighbours nor a count. */
  id: string
  /** That person's. */
  picture: Picture
  onStep: OnStep
}

/** Leads from a letter to the one before and the one after it. */
export function LetterSteps({ sequence, id, picture, onStep }: Props) {
  const { stone } = useColors()
  const position = sequence.indexOf(id) + 1
  return (
    <View style={styles.row}>
      <StepButton dir="prev" to={sequence[position - 2]} onStep={onStep} />
      {position > 0 && (
        <View style={styles.place}>
          <RoundPicture picture={picture} size={20} />
          <Text style={[styles.count, { color: stone[500] }]}>{`${position}/${sequence.length}`}</Text>
        </View>
      )}
      <StepButton dir="next" to={position > 0 ? sequence[position] : undefined} onStep={onStep} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: vs(30),
    marginBottom: vs(80),
  },
  button: { height: 44, flexDirection: 'row', alignItems: 'center', gap: vs(4) },
  forward: { flexDirection: 'row-reverse' },
  label: { fontSize: 15, fontWeight: '600' },
  place: { alignItems: 'center', gap: vs(4) },
  count: { fontSize: 12 },
})

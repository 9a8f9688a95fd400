import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { deathGuess } from '@/domain/people/deathGuess'
import type { Recipient } from '@/domain/records/people/recipient'
import { useDenial } from './useDenial'

type Props = {
  people: readonly Recipient[]
  /** Whether nobody else gets the letters that this is about. */
  isKept?: boolean
  isCentered?: boolean
  style?: StyleProp<ViewStyle>
}

/** Says by which words somebody is taken for dead, and takes a no for it. Beside what is certain there is nothing to ask. */
export function DeathGuesses({ people, isKept = true, isCentered, style }: Props) {
  const { stone } = useColors()
  const { deny, isDenying } = useDenial()
  return people.map(person => {
    const guess = deathGuess(person)
    return (
      guess && (
        <View key={person.id} style={[styles.guess, isCentered && styles.centered, style]}>
          <Text style={[styles.text, isCentered && styles.centeredText, { color: stone[500] }]}>
            {`${guess.text} ${isKept ? '편지를 간직해요' : '있어요'}`}
          </Text>
          <UnderlineButton color={stone[500]} disabled={isDenying} onPress={() => deny(person, guess)}>
            아니에요
          </UnderlineButton>
        </View>
      )
    )
  })
}

const styles = StyleSheet.create({
  guess: { flexDirection: 'row', alignItems: 'baseline', gap: vs(12) },
  centered: { flexWrap: 'wrap', justifyContent: 'center' },
  centeredText: { textAlign: 'center' },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 22 },
})

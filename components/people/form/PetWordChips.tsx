/*
 * Offers the kinds of animal as chips, the usual ones first and the user's own words after them,
 * and ends with a round button for a new word. Choosing goes straight into the form, while writing
 * a word happens in the "petWord" sheet.
 */
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { PET_RELATIONS } from '@/domain/people/pets'
import { setRelationWithTone } from './personForm'
import type { PersonForm } from './usePersonForm'

/** What kind of animal a pet is: a usual one, or one that the user has a word for. */
export function PetWordChips({ form: { values, change, openSheet } }: { form: PersonForm }) {
  const { card, soil } = useColors()
  const { relation, petWords } = values
  // The first press on a chip chooses it. A second press on the chosen one opens it for editing,
  // but only for the user's own word; a usual kind stays as it is.
  const choose = (word: string) => {
    if (word !== relation) change(setRelationWithTone(word))
    else if (petWords.includes(word)) openSheet({ kind: 'petWord', word })
  }
  return (
    <ChoiceChips
      name="종류"
      choices={[...PET_RELATIONS, ...petWords].map(word => ({ value: word, label: word }))}
      chosen={relation}
      onChoose={choose}
    >
      <PressCard
        aria-label="종류 추가"
        onPress={() => openSheet({ kind: 'petWord', word: null })}
        style={[styles.add, { backgroundColor: card }]}
      >
        <FontIcon name="add" size={vs(24)} color={soil[700]} />
      </PressCard>
    </ChoiceChips>
  )
}

/**
 * Half of this is the corner radius, which makes the button a circle.
 */
const SIZE = pv(24) + 24

const styles = StyleSheet.create({
  add: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
})

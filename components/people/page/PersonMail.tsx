/*
 * Holds the parts that stand around a person's letters: the chips for their kinds, the spinner
 * while they load, and the words for a kind that has none. The words depend on the kind and on
 * whether the person has died, and the names in them take their Korean particles from the helpers
 * in names.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { MailFilterChip, useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { pv } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing } from '@/components/kit/theme'
import type { PersonMailCategory, PersonMailKey } from '@/domain/mailbox/personMail'
import { casualStem, withEge } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'

/**
 * The count on a chip is the number of cards in its category, so an empty one is offered with 0.
 */
type ChipsProps = {
  categories: readonly PersonMailCategory[]
  selected: PersonMailKey
  onSelect: (key: PersonMailKey) => void
}

export function PersonMailFilterChips({ categories, selected, onSelect }: ChipsProps) {
  // Taken once here and handed to the chips, which share it with the row around them.
  const s = useMailChipStyles()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={s.filterScroll}
      contentContainerStyle={[s.filterRow, styles.filters]}
    >
      <View role="radiogroup" aria-label="편지 종류" collapsable={false} style={s.filterRowInner}>
        {categories.map(({ key, cards }) => (
          <MailFilterChip
            key={key}
            s={s}
            chipLabel={key}
            count={cards.length}
            active={key === selected}
            onPress={() => onSelect(key)}
          />
        ))}
      </View>
    </ScrollView>
  )
}

export const PersonMailLoading = () => <Spinner size={42} style={styles.loading} />

/** What an empty category waits for, in the words before “이 자리에 차곡차곡 쌓여요”. */
function awaited(category: PersonMailKey, person: Recipient) {
  // Gives a headline and a first line. For '보낸' that is '머지않아...' and the name with '편지를 보내면', to
  // which the caller adds the line about letters piling up.
  if (category === '받은') return ['아직은...', `${casualStem(person)}의 편지가 오면`]
  const to = withEge(person)
  if (category === '보낸') return ['머지않아...', `${to} 편지를 보내면`]
  if (category === '보낼') return ['언젠가는...', `${to} 예약해둔 편지가`]
  return ['아직은...', category === '임시' ? `${to} 쓰다 만 편지가` : `${to} 별 표시한 편지가`]
}

export function PersonMailEmptyHero({ category, recipient }: { category: PersonMailKey; recipient: Recipient }) {
  // Nobody waits for a letter from the dead.
  if (hasDied(recipient)) {
    // Two cases are enough here: letters from the person, and letters written to them, which
    // covers sent, planned, unfinished and starred ones alike.
    const kept =
      category === '받은'
        ? `${casualStem(recipient)}의 편지는\n이 자리에 간직해요`
        : `${withEge(recipient)} 쓴 편지는\n보내지 않고 간직해요`
    return <EmptyHero large headline="언제까지나..." sub={kept} />
  }
  // Every path of awaited returns two strings, but its type is a plain array, so the headline
  // needs a default to count as a string.
  const [headline = '', line] = awaited(category, recipient)
  return <EmptyHero large headline={headline} sub={`${line}\n이 자리에 차곡차곡 쌓여요`} />
}

const styles = StyleSheet.create({
  // They scroll up to the edges of the window.
  filters: { paddingHorizontal: spacing.lg },
  loading: { alignSelf: 'center', marginVertical: pv(96) },
})

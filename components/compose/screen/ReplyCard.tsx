/*
 * Shows the received letter folded to two lines above a button that calls onDraft. Folding is
 * local state and starts closed on each mount; writing the draft is left to the caller.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ToolPill } from '@/components/compose/ToolPill'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { casualStem, type Who } from '@/domain/people/names'
import type { ReplyContext } from '@/domain/records/letters/draft'

/**
 * from may be a person or a bare name: WritingPaper passes the reader when the names match, and
 * otherwise the name on the received letter.
 */
type Props = { received: ReplyContext; from: Who; onDraft: () => void }

/** Offers a draft of the answer to a letter, which can be read again here. */
export function ReplyCard({ received, from, onDraft }: Props) {
  const { soil } = useColors()
  // When open, numberOfLines is undefined, which lifts the limit of two. An empty title is
  // filtered out before joining, so the text doesn't begin with a blank line.
  const [isOpen, setOpen] = useState(false)
  return (
    <View style={[styles.card, { backgroundColor: soil[25] }]}>
      <Text style={[styles.question, { color: soil[900] }]}>{casualStem(from)}의 편지에 답장 초안을 써 드릴까요?</Text>
      <PressCard aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.received}>
        <Text numberOfLines={isOpen ? undefined : 2} style={[styles.words, { color: soil[700] }]}>
          {[typedTitle(received.title), received.body].filter(Boolean).join('\n')}
        </Text>
        <FontIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={soil[600]} />
      </PressCard>
      <ToolPill label="답장 초안 쓰기" icon="sparkles" onPress={onDraft} />
    </View>
  )
}

/**
 * The received row stretches against the card's flex-start, which gives the words the full width
 * beside the chevron.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'flex-start', gap: pv(12), marginBottom: pv(18), padding: vs(18), borderRadius: radius.lg },
  question: { fontSize: 16, lineHeight: 23, fontWeight: 600 },
  received: { flexDirection: 'row', alignSelf: 'stretch', gap: vs(8) },
  words: { flex: 1, fontFamily: fonts.letter, fontSize: 15, lineHeight: 23 },
})

/*
 * Shows a letter as a postcard, whose written side is worked out from the body, the seed and the
 * sign-off.
 */
import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { PostcardDetailCard } from '@/components/postcard/PostcardDetailCard'
import type { ShownPostcard } from '@/components/postcard/shownPostcard'
import { type SignOffFacts, writtenSideOf } from '@/domain/letters/text/signOff'

type Props = { postcard: ShownPostcard; body: string; seed: string; signOff: SignOffFacts }

/** A letter that came as a postcard, in the place of its paper. */
export function LetterPostcard({ postcard, body, seed, signOff }: Props) {
  // Keyed by the seed, the card mounts afresh for another one and carries no state over.
  return (
    <View style={styles.card}>
      <PostcardDetailCard key={seed} postcard={postcard} back={writtenSideOf(body, seed, signOff)} />
    </View>
  )
}

const styles = StyleSheet.create({ card: { marginTop: vs(14) } })

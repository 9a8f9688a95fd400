/*
 * A pressable card with a sentence, a mark supplied by the caller and, if anyone has been named, a
 * row of overlapping faces. It holds no state: the caller passes the people and decides what a
 * press does.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { Named } from '@/domain/legacy/trustedPeople'
import { recipientAvatar } from '@/services/people/avatars'

/**
 * Scaled once when the module loads; the styles below derive the sizes of faces and mark from
 * these two.
 */
const AVATAR = vs(40)
const MARK = vs(32)

type Props = { copy: string; people: readonly Named[]; mark: ReactNode; onPress: () => void }

/** Says who has been named for something, and opens the choice. */
export function PeopleBanner({ copy, people, mark, onPress }: Props) {
  // The card colour is used twice: behind the whole card and on the rim of each face, where it
  // looks like a gap between overlapping pictures. `zIndex` falls from left to right, so of three
  // people the first has 3 and lies on top.
  const { card, soil } = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.card, { backgroundColor: card }]}>
      <View style={styles.top}>
        <Text style={[styles.copy, { color: soil[900] }]}>{copy}</Text>
        <View style={[styles.mark, { backgroundColor: soil[75] }]}>{mark}</View>
      </View>
      {people.length > 0 && (
        <View style={styles.avatars}>
          {people.map((person, i) => (
            <View key={person.id} style={[styles.rim, { backgroundColor: card, zIndex: people.length - i }]}>
              <RetryImage uri={recipientAvatar(person)} style={styles.avatar} />
            </View>
          ))}
        </View>
      )}
    </PressCard>
  )
}

/**
 * The rim's padding of 2 on each side is why the picture is `AVATAR - 4`; change them together.
 * The negative margin hides 28% of a face's width: at 40 wide, the next one starts 28.8 further
 * on. Many faces wrap onto another row.
 */
const styles = StyleSheet.create({
  card: { gap: pv(14), padding: vs(22), borderRadius: radius.xl },
  top: { flexDirection: 'row', gap: vs(12) },
  copy: { flex: 1, fontSize: 21, lineHeight: 30, fontWeight: 700, letterSpacing: -0.4 },
  mark: { width: MARK, height: MARK, borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
  avatars: { flexDirection: 'row', flexWrap: 'wrap' },
  rim: { width: AVATAR, height: AVATAR, marginRight: -0.28 * AVATAR, padding: 2, borderRadius: radius.full },
  avatar: { width: AVATAR - 4, height: AVATAR - 4, borderRadius: radius.full },
})

/*
 * Draws the round chips of a row of people: a person's picture and name, the skeleton of one, and
 * a sign with a press of its own. They share one chip width and one circle size, so a skeleton can
 * give way to a person without pushing its neighbours aside. A press on a person pushes the
 * letters tab of a screen that is picked from the id alone.
 */
import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { SkeletonBlock } from '@/components/kit/states/Skeleton'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { SpokenText } from '@/components/kit/text/SpokenText'
import { homeBgOf, useColors } from '@/components/kit/theme'
import { personPath } from '@/domain/app/screenPaths'
import { personaIdOf, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'
import { recipientAvatar } from '@/services/people/avatars'

/**
 * Before scaling, the chip is 6 wider than the circle, which leaves 3 on either side of the
 * centred picture.
 */
const CHIP = vs(90)
const CIRCLE = vs(84)

/**
 * The user's own id is tested first, then an id that holds a persona; what remains is a person.
 * The tab is added with an ampersand, so personPath has to return a path that already has a query.
 */
function lettersPathOf(id: string) {
  if (id === SELF_RECIPIENT_ID) return '/people/self?tab=letters'
  const personaId = personaIdOf(id)
  return `${personaId ? `/people/self?id=${encodeURIComponent(personaId)}` : personPath(id)}&tab=letters`
}

/** Leads to the letters of a person, or of one of the user's selves. */
export function QuickAvatarItem({ person }: { person: Recipient }) {
  const { soil } = useColors()
  return (
    <TapScale activeOpacity={0.8} onPress={() => router.push(lettersPathOf(person.id))} style={styles.chip}>
      <RetryImage uri={recipientAvatar(person)} style={styles.circle} />
      <MarqueeText
        fill={false}
        shrinkWhenFits
        containerStyle={styles.nameBox}
        style={[styles.name, { color: soil[800] }]}
        fadeColor={soil[25]}
        startDelay={1000}
        laps={2}
      >
        {person.name}
      </MarqueeText>
      <SpokenText>편지 보기</SpokenText>
    </TapScale>
  )
}

/**
 * At a scale of 1 the bar's 14 and its margins of 3 above and below make 20, the line height of
 * the name.
 */
export const QuickAvatarSkeleton = () => (
  <View style={styles.chip}>
    <SkeletonBlock width={CIRCLE} height={CIRCLE} radius={CIRCLE / 2} />
    <SkeletonBlock width={vs(48)} height={vs(14)} style={styles.nameBar} />
  </View>
)

/** A sign in a circle, in the place of a person. */
export function SignChip({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) {
  const backgroundColor = homeBgOf(useColors())
  return (
    <TapScale aria-label={label} activeOpacity={0.8} onPress={onPress} style={styles.chip}>
      <View style={[styles.circle, styles.sign, { backgroundColor }]}>{children}</View>
    </TapScale>
  )
}

const styles = StyleSheet.create({
  chip: { width: CHIP, alignItems: 'center', gap: vs(10) },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2 },
  sign: { alignItems: 'center', justifyContent: 'center' },
  nameBox: { maxWidth: CHIP },
  name: { fontSize: 14, lineHeight: 20, fontWeight: 500, letterSpacing: -0.3 },
  nameBar: { marginVertical: 3 },
})

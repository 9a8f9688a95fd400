/*
 * Chooses the picture beside a notification by going through a row of checks, where the first that
 * fits wins. The kind decides before the faces do, and a silhouette stands in when there are no
 * faces. The signed-in user's gender, read from the auth store, picks the manager and the
 * silhouette.
 */
import type { ReactNode } from 'react'
import { Animated, Image, type ImageSourcePropType, StyleSheet } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { GroupAvatar } from '@/components/kit/pictures/GroupAvatar'
import { SCREEN_SCALE, vs } from '@/components/kit/scale'
import type { NotificationItem, NotificationKind } from '@/domain/notifications/item'
import { managerIntroFor } from '@/domain/notifications/managerIntro'
import { SERVICE_SENDER_NAME } from '@/domain/serviceSender'
import { avatarSource, recipientAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'

/**
 * Two less when SCREEN_SCALE is below 1. NotificationCard takes its avatar column's width from
 * here, so the two change together.
 */
export const AVATAR_SIZE = vs(44) - (SCREEN_SCALE < 1 ? 2 : 0)

/** What the service itself does or tells. */
const BOTTLE_KINDS: NotificationKind[] = [
  'delivery_reward',
  'storage_fee',
  'ai_usage',
  'narration_failed',
  'schedule_reward',
  'schedule_reward_reverted',
  'portrait_first_registered',
  'voice_first_registered',
  'signature_first_registered',
  'words_milestone',
  'system_letter_arrived',
  'notice_share',
  'invite_join_pending',
]

/**
 * The keys must match what managerIntroFor returns as key. Metro resolves require while bundling,
 * so the paths are written out and not put together from the key.
 */
const MANAGERS = {
  female: require('@/assets/images/portraits/manager-3d-female.jpg'),
  male: require('@/assets/images/portraits/manager-3d-male.jpg'),
}
const SILHOUETTES = {
  female: require('@/assets/images/portraits/avatar-silhouette-female.jpg'),
  male: require('@/assets/images/portraits/avatar-silhouette-male.jpg'),
}

function Spinning({ children }: { children: ReactNode }) {
  const { rotateY } = useIconSpinLoop()
  // The perspective gives the turn depth; without it the picture would just narrow and widen.
  return <Animated.View style={{ transform: [{ perspective: 800 }, { rotateY }] }}>{children}</Animated.View>
}

/** Who or what a notification is about. */
export function NotificationAvatar({ item: { kind, faces, occasion } }: { item: NotificationItem }) {
  const gender = useAuthStore(({ user }) => user?.gender)
  const picture = (source: ImageSourcePropType) => <Image source={source} style={styles.picture} />

  if (BOTTLE_KINDS.includes(kind)) return <AnimatedVeluBottle width={Math.round(AVATAR_SIZE * 0.74)} bold />
  if (kind === 'manager_intro') return picture(MANAGERS[managerIntroFor(gender).key])
  // Must come before the length check: faces is a string here, which has a length too and would go
  // on to map, which strings lack.
  if (faces === 'service') return picture(avatarSource(SERVICE_SENDER_NAME))
  // Takes both missing and empty faces. Without a known gender the male silhouette is used.
  if (!faces?.length) return picture(SILHOUETTES[gender ?? 'male'])
  const people = <GroupAvatar urls={faces.map(recipientAvatar)} size={AVATAR_SIZE} />
  // Turns on the very day of the occasion, when days is 0; an item without an occasion stays
  // still.
  return occasion?.days === 0 ? <Spinning>{people}</Spinning> : people
}

const styles = StyleSheet.create({
  picture: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: AVATAR_SIZE / 2 },
})

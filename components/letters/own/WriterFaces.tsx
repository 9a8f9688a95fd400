/*
 * Draws the user's face and then one face per recipient, or a single placeholder when there are
 * none. A reaction goes from the recipient's record into the face's label at once, but its badge
 * mounts only when the picture has loaded, and then pops in by itself.
 */
import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { spring, timing } from '@/components/kit/motion/animations'
import { useColors } from '@/components/kit/theme'
import { Face, Faces } from '@/components/letters/page/Faces'
import { MyFace } from '@/components/letters/page/ReaderFaces'
import { OutlinedEmoji } from '@/components/reactions/OutlinedEmoji'
import { POP_AFTER_MS } from '@/components/reactions/reactionMotion'
import { NOBODY_NAME } from '@/domain/letters/ownLetter'
import { REACTIONS, reactionOf } from '@/domain/letters/reactions'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import { nameAvatar, recipientAvatar } from '@/services/people/avatars'
import { showToast } from '@/stores/notices/toast'

function LikeBadge({ emoji }: { emoji: string }) {
  const { soil } = useColors()
  // The initializer runs once, so later renders keep the same value and don't throw the badge back
  // to 0.
  const [scale] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // Overshoots to 1.2 before it springs back to its full size of 1.
    const pop = Animated.sequence([
      timing(scale, 1.2, 150, undefined, POP_AFTER_MS),
      spring(scale, 1, { speed: 20, bounciness: 10 }),
    ])
    pop.start()
    // Ends a pop that is still running when the badge unmounts.
    return () => pop.stop()
  }, [scale])
  return (
    <Animated.View style={[styles.badge, { transform: [{ scale }] }]}>
      <OutlinedEmoji emoji={emoji} size={10.4} box={16} outline={soil[25]} outlineWidth={4} />
    </Animated.View>
  )
}

/**
 * `deleted` is checked first, so such a person's page is never pushed. A letter to oneself leads
 * to the profile settings.
 */
function openPageOf({ id, deleted }: LetterRecipient) {
  if (deleted) showToast('인연에서 삭제된 사람이에요', 'info')
  else
    router.push(
      isSelfRecipientId(id) ? '/settings/profile' : { pathname: '/people/add', params: { id, tab: 'letters' } },
    )
}

function RecipientAvatarWithLikeBadge({ person }: { person: LetterRecipient }) {
  const [isLoaded, setLoaded] = useState(false)
  // `likedAt` decides whether there is a reaction, `likedReaction` only which. A like whose key
  // `reactionOf` doesn't find gets the first of `REACTIONS`.
  const reaction = person.likedAt ? (reactionOf(person.likedReaction) ?? REACTIONS[0]) : null
  return (
    <Face
      picture={{ uri: recipientAvatar(person) }}
      label={`받는 사람 ${person.name}${reaction ? `, ${reaction.label}` : ''}`}
      onPress={() => openPageOf(person)}
      onLoad={() => setLoaded(true)}
    >
      {reaction && isLoaded && <LikeBadge emoji={reaction.emoji} />}
    </Face>
  )
}

/** Above a letter of the user's: their own face, and behind it those of its people, with how they reacted. */
export function WriterFaces({ recipients }: { recipients: readonly LetterRecipient[] }) {
  return (
    <Faces>
      <MyFace />
      {recipients.map(person => (
        <RecipientAvatarWithLikeBadge key={person.id} person={person} />
      ))}
      {recipients.length === 0 && <Face picture={{ uri: nameAvatar(NOBODY_NAME) }} label={NOBODY_NAME} />}
    </Faces>
  )
}

const styles = StyleSheet.create({ badge: { position: 'absolute', top: 0, right: 0 } })

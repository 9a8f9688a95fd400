/*
 * Turns a received letter into one of three cards: a greeting card, a postcard or a plain one. It
 * first works out whether the letter is unread, which postcard it shows and what ground its first
 * row lies on, then builds a head that fits that ground. From draws the sender's end of that row,
 * and enclosuresOf gathers the media for the thumbnails, which the postcard does without.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { ServiceAvatar } from '@/components/kit/pictures/ServiceAvatar'
import { Text } from '@/components/kit/text/Text'
import { TEXT_ON_PHOTO, useColors } from '@/components/kit/theme'
import { RecipientRow } from '@/components/letters/RecipientRow'
import { gridPhotosAt } from '@/components/media/grid/gridPhotos'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { isUnreadMemorial } from '@/domain/letters/arrival'
import { receivedSignOff, writtenSideOf } from '@/domain/letters/text/signOff'
import type { ReceivedItem, ReceivedLetter } from '@/domain/mailbox/mailItems'
import type { Sender } from '@/domain/mailbox/senders'
import { formatArrivedFull, relativeTimeKo } from '@/domain/time/dateTexts'
import { isVideoUri } from '@/services/media/mediaPaths'
import { recipientAvatar } from '@/services/people/avatars'
import { GreetingCard } from './GreetingCard'
import { type Ground, groundOf, INK_ON_LIGHT } from './ground'
import { type Enclosure, LetterThumbs, musicThumbOf } from './LetterThumbs'
import { CardHead, PlainCard } from './PlainCard'
import { Postcard } from './Postcard'

/**
 * Media from the service replace the gallery and the voice entirely, even when their list is
 * empty. Otherwise the pictures keep the gallery's order and the voice comes last: a photo, a
 * video and a voice give photo, video, audio.
 */
function enclosuresOf({ serviceMedia, gallery, voiceUrl }: ReceivedLetter): Enclosure[] {
  // A video's own small picture spares making one.
  if (serviceMedia) return serviceMedia.map(media => (media.thumbUrl ? { ...media, type: 'photo' } : media))
  const pictures = gallery.map((url): Enclosure => ({ type: isVideoUri(url) ? 'video' : 'photo', url }))
  return voiceUrl ? [...pictures, { type: 'audio', url: voiceUrl }] : pictures
}

function From({ sender: { picture, label, phrase }, ground }: { sender: Sender; ground: Ground }) {
  const { soil, stone } = useColors()
  // Everyone but the service has a picture that recipientAvatar can resolve. Past this branch the
  // sender is the service, which gets its label and its own avatar.
  if (picture !== 'service') {
    return (
      <RecipientRow
        text={phrase}
        avatars={[recipientAvatar(picture)]}
        compact
        avatarSide="right"
        light={ground === 'picture'}
        ink={ground === 'light' ? INK_ON_LIGHT : undefined}
      />
    )
  }
  return (
    <View style={styles.service}>
      <Text style={[styles.serviceName, ground === 'picture' ? TEXT_ON_PHOTO : { color: stone[500] }]}>{label}</Text>
      <ServiceAvatar size={24} backgroundColor={soil[25]} />
    </View>
  )
}

type Props = { item: ReceivedItem; now: Date; typeChip?: string; onPress: () => void }

/** A letter that has come, in a list: when, from whom, and whether it was read. */
export function ReceivedCard({ item: { kind, key, letter, sender }, now, typeChip, onPress }: Props) {
  // Only a memorial can be unread here; a letter of another kind never gets the chip.
  const isUnread = kind === 'memorial' && isUnreadMemorial(letter)
  const postcard = shownPostcard(letter.postcard, gridPhotosAt(letter.gallery))
  // Must follow the same precedence as the branches below: a greeting card decides the ground
  // before a postcard does. Otherwise the head's ink would be chosen for a different background.
  const ground = groundOf(letter.card, postcard)
  // A function, since the postcard calls for its head itself and may hand in a pill to stand
  // before the sender. The other two cards call it with nothing. A letter with no arrival time
  // falls back to when it was created.
  const head = (pill?: ReactNode) => (
    <CardHead
      ground={ground}
      typeChip={typeChip}
      stateChip={isUnread && <ModeChip label="안 읽음" sparkle />}
      time={relativeTimeKo(letter.arrivedAt || letter.createdAt, now)}
    >
      {pill}
      <From sender={sender} ground={ground} />
    </CardHead>
  )
  const thumbs = <LetterThumbs letter={letter} enclosures={enclosuresOf(letter)} />
  // Tested before the postcard, so a letter that carries both is drawn as a greeting card.
  if (letter.card) {
    return (
      <GreetingCard itemKey={key} letter={letter} card={letter.card} head={head()} onPress={onPress}>
        {thumbs}
      </GreetingCard>
    )
  }
  if (postcard) {
    // Only the postcard needs the written side, so it is made inside this branch. Its sign-off
    // builds on the same sender phrase that the head shows.
    const back = writtenSideOf(letter.body, letter.id, receivedSignOff(letter, sender.phrase))
    return (
      <Postcard
        itemKey={key}
        postcard={postcard}
        back={back}
        top={head}
        music={musicThumbOf(letter)}
        onPress={onPress}
      />
    )
  }
  return (
    <PlainCard head={head()} timeLine={formatArrivedFull(letter.arrivedAt)} title={letter.title} onPress={onPress}>
      {thumbs}
    </PlainCard>
  )
}

const styles = StyleSheet.create({
  service: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  serviceName: { fontSize: 14 },
})

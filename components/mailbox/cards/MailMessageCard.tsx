/*
 * Chooses among three layouts for a letter of the user's own: greeting card, postcard or plain
 * card. The texts, chips and colours are worked out first from the message and the current time,
 * and then shared by whichever layout is used. A kept letter takes its own path through these
 * steps, without a delivery state or a warning strip.
 */
import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { DeliveryBadge } from '@/components/letters/DeliveryBadge'
import { RecipientRow } from '@/components/letters/RecipientRow'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { ownCard } from '@/domain/cards/linedCard'
import { badgeFor, someReaders } from '@/domain/letters/deliveryBadge'
import { deferNote, soonSendNote } from '@/domain/letters/deliveryLabels'
import { KEPT_LETTER } from '@/domain/letters/keptLetter'
import { ownSignOff, writtenSideOf } from '@/domain/letters/text/signOff'
import { dateTextFor, pendingChipFor, timeLineFor } from '@/domain/mailbox/cardTexts'
import type { WrittenItem } from '@/domain/mailbox/mailItems'
import { withOthersEge } from '@/domain/people/names'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { Message } from '@/domain/records/letters/message'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { recipientAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { DeliveryIcon } from './DeliveryIcon'
import { GreetingCard } from './GreetingCard'
import { type Ground, groundOf, INK_ON_LIGHT } from './ground'
import { LetterThumbs, musicThumbOf } from './LetterThumbs'
import { CardHead, PlainCard } from './PlainCard'
import { Postcard } from './Postcard'

/**
 * Sent and read letters get the small drawn icon; each other badge key falls through to the worded
 * badge.
 */
function StatusMark({ message, ground }: { message: Message; ground: Ground }) {
  const { key } = badgeFor(message)
  if (key === 'sent') return <DeliveryIcon kind="sent" ground={ground} />
  if (key === 'read') return <DeliveryIcon kind="read" ground={ground} count={someReaders(message)} />
  return <DeliveryBadge letter={message} translucent={ground === 'picture'} onLight={ground === 'light'} />
}

/** Tells across the card's top that something is about to happen to the letter. */
function DueStrip({ text, isDeferral }: { text: string; isDeferral: boolean }) {
  // Blue marks a deferral, red an approaching send.
  const { blue, red } = useColors()
  return (
    <View style={[styles.strip, { backgroundColor: isDeferral ? blue[100] : red[150] }]}>
      <Text numberOfLines={1} style={[styles.stripText, { color: isDeferral ? blue[600] : red[600] }]}>
        {text}
      </Text>
    </View>
  )
}

/**
 * The suffix `4D` is an alpha of 77 out of 255, about 30 percent. Appending it works as long as
 * `SPARKLE_COLOR` is a six-digit hex colour.
 */
function Highlight({ opacity }: { opacity: Animated.Value }) {
  // The dark theme's white words could not be read on the full colour.
  const backgroundColor = isLight(useColors()) ? SPARKLE_COLOR : `${SPARKLE_COLOR}4D`
  return (
    <Animated.View
      testID="highlight"
      style={[StyleSheet.absoluteFill, styles.highlight, { backgroundColor, opacity }]}
    />
  )
}

type Props = {
  /**
   * `isKept` comes with the item and not with the message, and it switches off the delivery parts
   * below.
   */
  item: WrittenItem
  now: Date
  typeChip?: string
  /** Lights the card up so strongly. */
  highlight?: Animated.Value
  onPress: () => void
}

/** One of the user's own letters in a list: when it arrives, what has become of it, and for whom it is. */
export function MailMessageCard({ item: { key, letter: message, isKept }, now, typeChip, highlight, onPress }: Props) {
  const { soil } = useColors()
  const user = useAuthStore(store => store.user)
  const postcard = shownPostcard(message.postcard, gridPhotosOf(message.attachments))
  const ground = groundOf(message.card, postcard)
  const isOnPicture = ground === 'picture'
  // A light ground has its own ink. Elsewhere a highlighted card gets the theme's dark-to-light
  // text colour explicitly, and without a highlight `ink` stays undefined.
  const ink = ground === 'light' ? INK_ON_LIGHT : highlight && soil[900]
  // A pending chip and the status mark exclude each other: the mark in the head is drawn when this
  // is empty and the letter is not kept.
  const pending = isKept ? null : pendingChipFor(message)
  // The order decides who is named: the first recipient stands for the group and the rest are
  // counted, so three recipients give the first name and 2 others.
  const recipients = withSelfLast(message.recipients)
  // Undefined when there are no recipients, which is why the uses below check it.
  const [first] = recipients
  const deferral = deferNote(message, now)
  // A deferral takes precedence, so a letter with both notes shows one strip.
  const due = deferral ?? soonSendNote(message, now)

  // Must be null when there is nothing to say, because `GreetingCard` tests `strip` to decide
  // whether its top corners are square.
  const strip = due && !isKept ? <DueStrip text={due} isDeferral={!!deferral} /> : null
  // A function because the postcard receives it whole and may pass in a pill of its own; the other
  // layouts call it with none.
  const head = (pill?: ReactNode) => (
    <CardHead
      ground={ground}
      typeChip={typeChip}
      stateChip={pending && <ModeChip label={pending} red={pending === '곧'} translucent={isOnPicture} />}
      time={isKept ? KEPT_LETTER : dateTextFor(message, now)}
    >
      {!pending && !isKept && <StatusMark message={message} ground={ground} />}
      {pill}
      <RecipientRow
        text={first && withOthersEge(first, recipients.length - 1)}
        avatars={recipients.map(recipientAvatar)}
        compact
        avatarSide="right"
        light={isOnPicture}
        ink={ink}
      />
    </CardHead>
  )
  const thumbs = <LetterThumbs letter={message} enclosures={message.attachments} withPending />
  // Checked before the postcard, so a letter with both is drawn as a greeting card.
  const card = ownCard(message, isKept)
  if (card) {
    return (
      <GreetingCard itemKey={key} letter={message} card={card} strip={strip} head={head()} onPress={onPress}>
        {thumbs}
      </GreetingCard>
    )
  }
  // This layout leaves out the row of tiles, so music is passed on its own, including music still
  // being made. The back is built from the body and the sign-off, which takes the first
  // recipient's relation into account.
  if (postcard) {
    return (
      <Postcard
        itemKey={key}
        strip={strip}
        postcard={postcard}
        back={writtenSideOf(message.body, message.id, ownSignOff(message, user, first?.relation))}
        top={head}
        music={musicThumbOf(message, true)}
        onPress={onPress}
      />
    )
  }
  // The plain layout is the one that draws the highlight. It comes before the strip in `trim`, so
  // the strip is painted over it. A kept letter shows when it was written in place of its delivery
  // time.
  return (
    <PlainCard
      trim={
        <>
          {highlight && <Highlight opacity={highlight} />}
          {strip}
        </>
      }
      head={head()}
      timeLine={isKept ? `${formatFullDateTime(message.createdAt)}에 씀` : timeLineFor(message, now)}
      ink={ink}
      isPrivate={message.isPrivate}
      title={message.title}
      onPress={onPress}
    >
      {thumbs}
    </PlainCard>
  )
}

/**
 * The strip rounds its upper corners alone, to fit the card's top edge and meet the content below
 * in a straight line.
 */
const styles = StyleSheet.create({
  strip: {
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
    paddingVertical: pv(9),
    paddingHorizontal: vs(16),
  },
  stripText: { fontSize: 15, fontWeight: 700, textAlign: 'center' },
  highlight: { borderRadius: radius.lg },
})

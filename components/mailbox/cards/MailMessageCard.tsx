import { Animated, StyleSheet, View } from 'react-native'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { DeliveryBadge } from '@/components/letters/DeliveryBadge'
import { RecipientRow } from '@/components/letters/RecipientRow'
import { badgeFor, someReaders } from '@/domain/letters/deliveryBadge'
import { deferNote, soonSendNote } from '@/domain/letters/deliveryLabels'
import { dateTextFor, pendingChipFor, timeLineFor } from '@/domain/mailbox/cardTexts'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { Message } from '@/domain/records/message'
import { recipientAvatar } from '@/services/people/avatars'
import { DeliveryIcon } from './DeliveryIcon'
import { LetterThumbs } from './LetterThumbs'
import { CardHead, PlainCard } from './PlainCard'

function StatusMark({ message }: { message: Message }) {
  const { key } = badgeFor(message)
  if (key === 'sent') return <DeliveryIcon kind="sent" />
  if (key === 'read') return <DeliveryIcon kind="read" count={someReaders(message)} />
  return <DeliveryBadge letter={message} />
}

/** Tells across the card's top that something is about to happen to the letter. */
function DueStrip({ message, now }: { message: Message; now: Date }) {
  const { blue, red } = useColors()
  const deferral = deferNote(message, now)
  const text = deferral ?? soonSendNote(message, now)
  if (!text) return null
  return (
    <View style={[styles.strip, { backgroundColor: deferral ? blue[100] : red[150] }]}>
      <Text numberOfLines={1} style={[styles.stripText, { color: deferral ? blue[600] : red[600] }]}>
        {text}
      </Text>
    </View>
  )
}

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
  message: Message
  now: Date
  typeChip?: string
  /** Lights the card up so strongly. */
  highlight?: Animated.Value
  onPress: () => void
}

/** One of the user's own letters in a list: when it arrives, what has become of it, and for whom it is. */
export function MailMessageCard({ message, now, typeChip, highlight, onPress }: Props) {
  const { soil } = useColors()
  const ink = highlight && soil[900]
  const pending = pendingChipFor(message)
  const recipients = withSelfLast(message.recipients)
  return (
    <PlainCard
      trim={
        <>
          {highlight && <Highlight opacity={highlight} />}
          <DueStrip message={message} now={now} />
        </>
      }
      head={
        <CardHead
          typeChip={typeChip}
          stateChip={pending && <ModeChip label={pending} red={pending === '곧'} />}
          time={dateTextFor(message, now)}
        >
          {!pending && <StatusMark message={message} />}
          <RecipientRow
            names={recipients.map(({ name }) => name)}
            avatars={recipients.map(recipientAvatar)}
            suffix="에게"
            compact
            avatarSide="right"
            ink={ink}
          />
        </CardHead>
      }
      timeLine={timeLineFor(message)}
      ink={ink}
      isPrivate={message.isPrivate}
      title={message.title}
      onPress={onPress}
    >
      <LetterThumbs letter={message} enclosures={message.attachments} withPending />
    </PlainCard>
  )
}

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

/*
 * Lays out one notification as a card: a pressable row of avatar, text and chevron, with room for
 * further content below. Whether it was seen is decided by the parent and affects the text's look
 * and the spoken label.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { GroupAvatar } from '@/components/kit/pictures/GroupAvatar'
import { hs, pv, SCREEN_SCALE, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import type { NotificationItem } from '@/domain/notifications/item'
import { recipientAvatar } from '@/services/people/avatars'
import { CardLine, LINE_HEIGHT } from './CardLine'
import { AVATAR_SIZE, NotificationAvatar } from './NotificationAvatar'

/**
 * Also used by FeedCards to size the space between pinned and other cards.
 */
export const CARD_GAP = pv(10)

type Props = {
  item: NotificationItem
  seen: boolean
  onPress: () => void
  /** Stands at the card's foot. */
  children?: ReactNode
}

export function NotificationCard({ item, seen, onPress, children }: Props) {
  const { card, stone } = useColors()
  // Faces can be the string 'service', whose first element would be the letter 's', so that is
  // ruled out before the first face is taken. For other kinds and for empty faces the recipient is
  // falsy and nothing is drawn.
  const { kind, body, highlight, faces } = item
  // The bottle tells of the failure, so the one whom the letter is for stands at the other end.
  const recipient = kind === 'narration_failed' && faces !== 'service' && faces?.[0]
  // The children stand outside the PressCard, so a press on a button among them doesn't open the
  // card as well.
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <PressCard aria-label={seen ? body : `안 읽음, ${body}`} onPress={onPress} style={styles.row}>
        <View style={styles.avatar}>
          <NotificationAvatar item={item} />
        </View>
        <View style={styles.text}>
          <CardLine text={body} highlight={highlight} seen={seen} />
        </View>
        {recipient && <GroupAvatar urls={[recipientAvatar(recipient)]} size={vs(28)} />}
        <FontIcon name="chevron-forward" size={vs(17)} color={stone[300]} />
      </PressCard>
      {children}
    </View>
  )
}

/**
 * The avatar box is 2.4 lines high, vs(52.8) at a line height of 22, and centres the picture
 * within it. Its flex-start holds it at the top when the text makes the row taller, while a short
 * row is centred as a whole.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.lg, marginBottom: CARD_GAP },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    borderRadius: radius.lg,
    paddingVertical: pv(16),
    paddingLeft: hs(16),
    paddingRight: hs(12),
  },
  // Stays beside the first two lines of a longer text.
  avatar: {
    width: AVATAR_SIZE,
    height: vs(2.4 * LINE_HEIGHT) + (SCREEN_SCALE < 1 ? 4 : 0),
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1 },
})

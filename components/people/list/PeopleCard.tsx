import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { MailIcon, PencilLineIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { menuPress } from '@/device/input/touch/menuPress'
import type { Recipient } from '@/domain/records/people/recipient'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

const AVATAR = vs(60)
const ROUND = vs(48)
const HOLD_MS = 380

export const CARD_PADDING = vs(16)
const NAME_LINE = 24
const FACTS_LINE = 20
const LINE_GAP = pv(4)

/** The room under each card of the list. */
export const CARD_GAP = pv(12)

/** With the room under it. */
export const cardHeight = (fontScale: number) =>
  2 * CARD_PADDING + Math.max(AVATAR, (NAME_LINE + FACTS_LINE) * fontScale + LINE_GAP) + CARD_GAP

/** For the card, and for each button that covers much of it. */
export const holdForMenu = (onMenu: () => void) => ({ ...menuPress(onMenu), delayLongPress: HOLD_MS })

type Props = {
  /** What a screen reader says of the card. */
  label: string
  avatar: ReactNode
  /** The lines beside the avatar. */
  children: ReactNode
  /** The round place at the right end. */
  side: ReactNode
  below?: ReactNode
  onPress: () => void
  onMenu?: () => void
}

/** Someone to write to. The whole card is one button, on which the others lie. */
export function PeopleCard({ label, avatar, children, side, below, onPress, onMenu }: Props) {
  const { card } = useColors()
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <PressCard
        aria-label={label}
        onPress={onPress}
        {...(onMenu && holdForMenu(onMenu))}
        style={[StyleSheet.absoluteFill, styles.press]}
      />
      <View style={styles.line}>
        <View style={styles.shown} aria-hidden>
          {avatar}
          <View style={styles.texts}>{children}</View>
        </View>
        {side}
      </View>
      {below}
    </View>
  )
}

type AvatarProps = { uri: string; isFaint?: boolean; children?: ReactNode }

/** What is put into the avatar lies on the picture. */
export const CardAvatar = ({ uri, isFaint, children }: AvatarProps) => (
  <View>
    <RetryImage uri={uri} style={[styles.avatar, isFaint && styles.faint]} />
    {children}
  </View>
)

type NameProps = { name: string; isFaint?: boolean; children?: ReactNode }

/** What is put into the line stands beside the name. */
export function CardName({ name, isFaint, children }: NameProps) {
  const { soil, stone } = useColors()
  return (
    <View style={styles.nameLine}>
      <Text numberOfLines={1} style={[styles.name, { color: isFaint ? stone[500] : soil[900] }]}>
        {name}
      </Text>
      {children}
    </View>
  )
}

/** What is known of someone, and how many letters have gone between them and the user. */
export function CardFacts({ facts, letters }: { facts: string; letters: number }) {
  const color = useColors().stone[500]
  return (
    <View style={styles.factsLine}>
      <Text numberOfLines={1} style={[styles.facts, { color }]}>{`${facts} ·`}</Text>
      <MailIcon size={vs(15)} color={color} />
      <Text style={[styles.facts, styles.count, { color }]}>{letters}</Text>
    </View>
  )
}

export const CardHint = ({ children }: { children: string }) => (
  <Text numberOfLines={1} style={[styles.facts, { color: useColors().stone[500] }]}>
    {children}
  </Text>
)

/** The round place of a card. */
export const CardRound = ({ children }: { children: ReactNode }) => (
  <View style={[styles.round, { backgroundColor: useColors().soil[25] }]}>{children}</View>
)

type WriteProps = { label: string; recipient: Recipient | null }

/** Opens the write menu for whoever the card shows. */
export const WriteButton = ({ label, recipient }: WriteProps) => (
  <TapScale
    aria-label={label}
    onPress={() => recipient && useComposeSheetStore.getState().openSheet(undefined, recipient)}
  >
    <CardRound>
      <PencilLineIcon size={vs(22)} color={useColors().soil[900]} />
    </CardRound>
  </TapScale>
)

const styles = StyleSheet.create({
  card: { borderRadius: radius.xl, padding: CARD_PADDING, marginBottom: CARD_GAP },
  press: { borderRadius: radius.xl },
  line: { flexDirection: 'row', alignItems: 'center', gap: vs(10), pointerEvents: 'box-none' },
  shown: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: vs(14), pointerEvents: 'none' },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  faint: { opacity: 0.45 },
  texts: { flex: 1, gap: LINE_GAP },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  name: { flexShrink: 1, fontSize: 18, lineHeight: NAME_LINE, fontWeight: 700 },
  factsLine: { flexDirection: 'row', alignItems: 'center', gap: vs(4) },
  facts: { flexShrink: 1, fontSize: 14, lineHeight: FACTS_LINE },
  count: { flexShrink: 0 },
  round: {
    width: ROUND,
    height: ROUND,
    borderRadius: ROUND / 2,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})

/*
 * Shows a sideways list of round pictures, one for everyone and then one for each person, with
 * names and letter counts beneath. PersonChips works out every chip's place from a fixed pitch,
 * which lets it scroll to the chosen one before that chip has been drawn. Picture picks what goes
 * in the circle and Chip draws the circle, the caption and the badge. The choice lives with the
 * parent, which also fades the names through nameOpacity.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Animated, FlatList, Image, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { ServiceAvatar } from '@/components/kit/pictures/ServiceAvatar'
import { vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, spacing, useColors } from '@/components/kit/theme'
import type { PersonChip } from '@/domain/mailbox/mailboxes'
import { countOf } from '@/domain/mailbox/mailItems'
import { recipientAvatar } from '@/services/people/avatars'
import { CHIP } from './headerSizes'
import type { Rewindable } from './MailboxTabs'

/**
 * Leaves 3 on either side within the chip: a size of 56 gives a picture of 50.
 */
const PICTURE = CHIP.size - 6
/**
 * The distance from one chip's left edge to the next. The chip's width and margin must add up to
 * it, or the computed offsets drift from what is drawn.
 */
const PITCH = CHIP.size + vs(6)
/** The chip that stands for everyone. */
const ALL = null

type ChipProps = {
  label: string
  /**
   * Undefined means not yet known and leaves out the badge and the spoken count. Zero is a real
   * count and is shown.
   */
  count: number | undefined
  selected: boolean
  nameOpacity: Animated.AnimatedInterpolation<number>
  onPress: () => void
  /** The picture. */
  children: ReactNode
}

function Chip({ label, count, selected, nameOpacity, onPress, children }: ChipProps) {
  const colors = useColors()
  const { card, sage, soil, stone, white } = colors
  // Background first, then text, for the badge of a chosen chip. A light theme puts white on sage,
  // a dark one puts a soil tone on white.
  const inverted = isLight(colors) ? [sage[500], white] : [white, soil[25]]
  const [backgroundColor, color] = selected ? inverted : [card, stone[500]]
  return (
    <PressCard
      role="radio"
      aria-checked={selected}
      aria-label={count === undefined ? label : `${label} ${count}통`}
      onPress={onPress}
      style={styles.chip}
    >
      <SelectableAvatar size={CHIP.size} selected={selected}>
        {children}
      </SelectableAvatar>
      <Animated.View style={[styles.caption, { opacity: nameOpacity }]}>
        <MarqueeText
          fill={false}
          containerStyle={styles.nameBox}
          startDelay={1000}
          laps={2}
          fadeColor={soil[25]}
          style={[styles.name, selected ? [styles.bold, { color: soil[900] }] : { color: soil[700] }]}
        >
          {label}
        </MarqueeText>
        {count !== undefined && (
          <View style={[styles.badge, { backgroundColor }]}>
            <Text style={[styles.count, { color }]}>{count}</Text>
          </View>
        )}
      </Animated.View>
    </PressCard>
  )
}

/**
 * Null stands for everyone and falls through both tests to the drawn icon. The service's avatar
 * and that icon get a rim; a person's photo does not.
 */
function Picture({ of: chip }: { of: PersonChip | typeof ALL }) {
  if (chip?.picture === 'service') return <ServiceAvatar size={PICTURE} style={styles.rim} />
  if (chip) return <RetryImage uri={recipientAvatar(chip.picture)} style={styles.picture} />
  return (
    <View style={[styles.picture, styles.all, styles.rim]}>
      <Image
        source={require('@/assets/images/marks/mailbox-all-icon.png')}
        resizeMode="contain"
        style={styles.allIcon}
      />
    </View>
  )
}

type Props = {
  ref: Ref<Rewindable>
  chips: readonly PersonChip[]
  /** How many letters the mailbox holds, once that is known. */
  total: number | undefined
  /** Undefined when not even "전체" is chosen. */
  selected: PersonChip | typeof ALL | undefined
  /**
   * Where the first chip starts. It goes into the padding, the item layout and the centring alike,
   * and the three must agree.
   */
  left: number
  nameOpacity: ChipProps['nameOpacity']
  onPress: (chip?: PersonChip) => void
}

/** Everyone in a mailbox, to narrow it to one of them. The chosen one keeps to the middle. */
export function PersonChips({ ref, chips, total, selected, left, nameOpacity, onPress }: Props) {
  const list = useRef<FlatList<PersonChip | typeof ALL>>(null)
  // Scrolls without touching the choice, so the chosen chip may leave the middle until the effect
  // below runs again.
  useImperativeHandle(ref, () => ({ toStart: () => list.current?.scrollToOffset({ offset: 0 }) }))

  const [width, setWidth] = useState(0)
  const isFocused = useScreenFocused()
  // The first place belongs to everyone, so people are shifted by one. A person who is not in the
  // row gives -1 + 1 = 0 and counts as the start. The search goes by identity, so selected must be
  // the very object held in chips.
  const index = selected ? chips.indexOf(selected) + 1 : 0
  // With left 16, a pitch of 62 and a size of 56, the chip at index 5 has its centre at 16 + 310 +
  // 28 = 354.
  const middle = left + index * PITCH + CHIP.size / 2
  // biome-ignore lint/correctness/useExhaustiveDependencies: the chip is brought back whenever the row has other people
  useEffect(() => {
    // Waits for focus and a measured width, since there is no middle to aim at before. In a width
    // of 390, a centre at 354 scrolls to 354 - 195 = 159, while one at 168 would give -27 and is
    // held at 0.
    if (isFocused && width > 0) list.current?.scrollToOffset({ offset: Math.max(0, middle - width / 2) })
  }, [isFocused, middle, width, chips.length, chips[0]?.key])

  // Data and renderItem are new on each render, so the list redraws its chips when the choice or a
  // count changes. The prefix in a person's key keeps it apart from 'all'. An undefined selected
  // equals no item, not even the null of everyone, so no chip is marked then.
  return (
    <FlatList
      ref={list}
      horizontal
      role="radiogroup"
      accessibilityLabel="사람별로 보기"
      data={[ALL, ...chips]}
      keyExtractor={chip => (chip ? `person ${chip.key}` : 'all')}
      getItemLayout={(_, index) => ({ index, length: PITCH, offset: left + index * PITCH })}
      renderItem={({ item }) => (
        <Chip
          label={item?.label ?? '전체'}
          count={item ? countOf(item.items) : total}
          selected={item === selected}
          nameOpacity={nameOpacity}
          onPress={() => onPress(item ?? undefined)}
        >
          <Picture of={item} />
        </Chip>
      )}
      initialNumToRender={6}
      maxToRenderPerBatch={4}
      windowSize={5}
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      contentContainerStyle={[styles.row, { paddingLeft: left }]}
    />
  )
}

/**
 * The top padding must stay CHIP.above, because the header counts on it to end the bar's colour at
 * the middle of the pictures. The badge's least width keeps short counts from shrinking it, and
 * tabular figures give the digits equal widths.
 */
const styles = StyleSheet.create({
  row: { paddingTop: CHIP.above, paddingRight: spacing.lg },
  chip: { width: CHIP.size, marginRight: PITCH - CHIP.size },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  // A white circle lies half on the white bar.
  rim: { borderWidth: 1, borderColor: 'rgba(13,11,9,0.08)' },
  all: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFFFF' },
  allIcon: { width: 0.7 * PICTURE, height: 0.7 * PICTURE },
  caption: { alignItems: 'center', gap: CHIP.gap, marginTop: CHIP.gap },
  nameBox: { alignSelf: 'stretch' },
  name: { fontSize: 14, lineHeight: CHIP.line, fontWeight: 500, textAlign: 'center' },
  bold: { fontWeight: 700 },
  badge: { minWidth: 26, borderRadius: radius.full, paddingHorizontal: 7 },
  count: { fontSize: 12, lineHeight: CHIP.line, fontWeight: 600, fontVariant: ['tabular-nums'], textAlign: 'center' },
})

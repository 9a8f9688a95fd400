/*
 * Shows a small floating menu of actions for one person, next to the card that was pressed. The
 * props decide which entries exist and how they are worded, and the number of entries then decides
 * whether the menu fits under the card. Becoming visible starts a short growing motion, and
 * closing resets it for the next time. The menu holds no state about the person and doesn't close
 * itself: it reports a choice through onSelect or a dismissal through onClose, and the parent
 * changes visible.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { BanIcon, DoubleCheckIcon, LockIcon, TrashIcon } from '@/components/kit/pictures/icons'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useWindowSize, windowSize } from '@/device/drawing/windowSize'
import { tapHaptic } from '@/device/system/haptics'
import { PinPushIcon } from './PinPushIcon'

/**
 * Worked out once, when the module loads. Leaving 40 of the window free is more than the two edges
 * of 16 need, so in a window of that size the left and right limits of menuPlace can't cross.
 */
const WIDTH = Math.min(hs(250), windowSize().width - 40)
/**
 * Sets the height of an entry and is multiplied in menuPlace, so entries must not grow with their
 * text.
 */
const ROW_HEIGHT = pv(56)
const GAP = 8
const EDGE = 16
const TOP_MIN = 60
const BOTTOM_MIN = 40

/** A rectangle in the window. */
export type Anchor = { x: number; y: number; w: number; h: number }

/** Under what was pressed if there is room, else above it. */
export function menuPlace(anchor: Anchor | null, entries: number, window: { width: number; height: number }) {
  // Without an anchor, a rectangle without height at half the window's height stands in, and the
  // menu starts just below the middle.
  const { x, y, h } = anchor ?? { x: 0, y: window.height / 2, h: 0 }
  const height = ROW_HEIGHT * entries
  const below = y + h + GAP
  // The number of entries can tip the choice. With rows of 56, a window 956 high and a card at y
  // 700 with h 92, two entries end at 800 + 112 = 912 and fit above the limit of 916. Three would
  // end at 968, so the menu moves up to 700 - 168 - 8 = 524. TOP_MIN wins if there is no room
  // above either, and the menu then overlaps the card.
  return {
    top: below + height <= window.height - BOTTOM_MIN ? below : Math.max(TOP_MIN, y - height - GAP),
    left: Math.min(Math.max(x + hs(14), EDGE), window.width - WIDTH - EDGE),
  }
}

export type PersonAction = 'pin' | 'private' | 'block' | 'delete'
type Entry = { key: PersonAction; label: string; icon: ReactNode; isRed?: boolean }

type Props = {
  visible: boolean
  anchor: Anchor | null
  name: string
  pinned: boolean
  isPrivate: boolean
  privateEnabled: boolean
  /**
   * False leaves out the entry altogether, also for a person who is blocked.
   */
  canBlock: boolean
  blocked: boolean
  /**
   * Called by a press beside the menu and by the modal's own request to close, such as the back
   * button on Android.
   */
  onClose: () => void
  onSelect: (action: PersonAction) => void
}

/** What can be done with a person, beside their card. */
export function PersonActionMenu({ visible, anchor, name, onClose, onSelect, ...person }: Props) {
  const { card, soil, red, hairline } = useColors()
  const window = useWindowSize()
  // Created once and kept across renders, since a new value would cut the running motion off.
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!visible) return
    const opening = Animated.timing(progress, {
      toValue: 1,
      duration: 180,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    })
    opening.start()
    // Runs when visible turns false or the menu unmounts. Back at 0, the next opening grows from
    // the start again.
    return () => {
      opening.stop()
      progress.setValue(0)
    }
  }, [visible, progress])

  const { pinned, isPrivate, privateEnabled, canBlock, blocked } = person
  // Drawn in this order. Entries that don't apply are left out and not just hidden, because the
  // length of the array gives menuPlace the height.
  const entries: Entry[] = [
    {
      key: 'pin',
      label: pinned ? '고정 해제' : '상단 고정',
      icon: <PinPushIcon size={22} color={soil[900]} slash={pinned} />,
    },
  ]
  if (privateEnabled) {
    entries.push({
      key: 'private',
      label: isPrivate ? '나만 보기 풀기' : '나만 보기',
      icon: <LockIcon size={21} color={soil[900]} />,
    })
  }
  if (canBlock) {
    // Both forms send the same key, as the action is a toggle; wording, icon and colour tell which
    // way it goes.
    entries.push(
      blocked
        ? { key: 'block', label: '차단 해제', icon: <DoubleCheckIcon color={soil[900]} /> }
        : { key: 'block', label: '차단', icon: <BanIcon size={21} color={red[600]} />, isRed: true },
    )
  }
  entries.push({ key: 'delete', label: '삭제', icon: <TrashIcon size={21} color={red[600]} />, isRed: true })

  // Halfway through, at 0.5, the menu is drawn at 0.96 of its size.
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.92, 1] })
  return (
    <AppModal
      aria-label={`${name} 메뉴`}
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      makesWay
      onRequestClose={onClose}
    >
      <Pressable role="button" aria-label={`${name} 메뉴 닫기`} onPress={onClose} style={styles.dim} />
      <Animated.View
        style={[
          styles.menu,
          menuPlace(anchor, entries.length, window),
          { backgroundColor: card, opacity: progress, transform: [{ scale }] },
        ]}
      >
        {entries.map(({ key, label, icon, isRed }, i) => (
          <Pressable
            key={key}
            role="button"
            onPress={() => {
              tapHaptic()
              onSelect(key)
            }}
            style={({ pressed }) => [
              styles.entry,
              i > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderColor: hairline },
              pressed && { backgroundColor: soil[50] },
            ]}
          >
            <View style={styles.icon}>{icon}</View>
            <Text style={[styles.label, { color: isRed ? red[600] : soil[900] }]}>{label}</Text>
          </Pressable>
        ))}
      </Animated.View>
    </AppModal>
  )
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.32)' },
  menu: { position: 'absolute', width: WIDTH, borderRadius: radius.lg, overflow: 'hidden' },
  entry: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: vs(14), paddingHorizontal: hs(18) },
  icon: { width: vs(26), alignItems: 'center' },
  label: { fontSize: fv(16), fontWeight: 600 },
})

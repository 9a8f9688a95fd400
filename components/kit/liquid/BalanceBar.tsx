/*
 * Lays the user's avatar, an amount of ml and a close button over the top of a page. The avatar is
 * read from the account store, while the amount comes from the caller, who may thus show another
 * figure than the stored balance.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { hs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { colors } from '@/components/kit/theme'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'

type Props = {
  /**
   * A new amount reaches the mounted odometer as a changed value. A new `rollKey` is its React key
   * instead, so it mounts a fresh odometer that knows nothing of the former digits.
   */
  ml: number
  /** Each change rolls all digits. */
  rollKey?: number
  color?: string
  onClose: () => void
}

/** The top of a page of liquid: the user with their ml, and the way out. */
export function BalanceBar({ ml, rollKey, color = colors.soil[900], onClose }: Props) {
  // The bar is positioned absolutely, so it has to keep clear of the status bar by itself: with an
  // inset of 47 it starts at 57.
  const { top } = useSafeAreaInsets()
  const avatar = useAuthStore(({ user }) => meAvatar(user))
  return (
    <View style={[styles.bar, { top: top + 10 }]}>
      <View style={styles.balance}>
        <RetryImage uri={avatar} style={styles.avatar} />
        <OdometerText key={rollKey} value={ml} style={[styles.figure, { color }]} />
        <Text style={[styles.figure, styles.unit, { color }]}>ml</Text>
      </View>
      <Pressable role="button" aria-label="닫기" hitSlop={12} onPress={onClose} style={styles.close}>
        <FontIcon name="close" size={28} color={color} />
      </Pressable>
    </View>
  )
}

/**
 * With `box-none` on the bar and `none` on the balance, only the close button takes touches; the
 * others reach what lies beneath, such as liquid that splashes.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: hs(20),
    right: hs(20),
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  balance: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
  avatar: { width: 28, height: 28, borderRadius: 14, marginRight: 8, backgroundColor: colors.soil[25] },
  figure: { fontSize: 28, fontWeight: 700 },
  unit: { fontSize: 24, marginLeft: 2, marginTop: 3 },
  close: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})

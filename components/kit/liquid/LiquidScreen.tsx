import type { ComponentProps, ReactNode } from 'react'
import { Pressable, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { hs, useContentWidth } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { backOr } from '@/components/kit/screens/startAt'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { colors } from '@/components/kit/theme'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { VeluFillBackdrop } from './VeluFillBackdrop'

type Props = {
  liquid: Omit<ComponentProps<typeof VeluFillBackdrop>, 'width' | 'backWave'>
  /** Shown in place of the user's balance, while a reward is still to be announced. */
  heldMl?: number
  /** Each change rolls all digits of the balance. */
  rollKey?: number
  children: ReactNode
}

/** The page on which ml are earned, light in both themes: liquid that rises with each reward, under the balance. */
export function LiquidScreen({ liquid, heldMl, rollKey, children }: Props) {
  const width = useContentWidth()
  const { top } = useSafeAreaInsets()
  const user = useAuthStore(store => store.user)
  return (
    <View style={[styles.page, { width }]}>
      {useScreenFocused() && <StatusBar barStyle="dark-content" />}
      <VeluFillBackdrop {...liquid} width={width} backWave={false} />
      <View style={[styles.bar, { top: top + 10 }]}>
        <View style={styles.balance}>
          <RetryImage uri={meAvatar(user)} style={styles.avatar} />
          <OdometerText key={rollKey} value={heldMl ?? user?.narrationPoints ?? 0} style={styles.figure} />
          <Text style={[styles.figure, styles.unit]}>ml</Text>
        </View>
        <Pressable role="button" aria-label="닫기" hitSlop={12} onPress={() => backOr('/(tabs)')} style={styles.close}>
          <FontIcon name="close" size={28} color={colors.soil[900]} />
        </Pressable>
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'center', overflow: 'hidden', backgroundColor: colors.white },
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
  figure: { fontSize: 28, fontWeight: 700, color: colors.soil[900] },
  unit: { fontSize: 24, marginLeft: 2, marginTop: 3 },
  close: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})

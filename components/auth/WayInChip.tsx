/*
 * Draws one sign-in button: an icon and a label on a pressable card, with a badge if this way was
 * used last. The card sits in a wrapper that starts one content width to the right and springs
 * into place after the given delay, so a parent can let several chips arrive one after another.
 * While busy, the card is disabled and dimmed, and its label says that it is connecting.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { BounceCard } from '@/components/kit/buttons/PressCard'
import { GoogleIcon, MailIcon, PhoneIcon } from '@/components/kit/pictures/icons'
import { pv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { LoginMethod } from '@/stores/account/lastLoginMethod'

/**
 * Both tables are indexed by the way to sign in without a fallback, so a new LoginMethod needs an
 * entry in each.
 */
const ICONS = { phone: PhoneIcon, email: MailIcon, google: GoogleIcon }
const LABELS = { phone: '휴대폰 번호로 시작하기', email: '이메일로 시작하기', google: 'Google로 시작하기' }

/** Slides its content in from the right edge. Once. */
function SlideIn({ delay, children }: { delay: number; children: ReactNode }) {
  const width = useContentWidth()
  // Built once, so a rerender or a later change of width neither replaces the value nor moves the
  // content back.
  const [offset] = useState(() => new Animated.Value(width))
  useEffect(() => {
    const slide = Animated.spring(offset, {
      toValue: 0,
      tension: 90,
      friction: 10,
      delay,
      useNativeDriver: NATIVE_DRIVER,
    })
    slide.start()
    // Stops a spring that is still waiting or moving when the chip goes away or the delay changes.
    return () => slide.stop()
  }, [offset, delay])
  return <Animated.View style={{ transform: [{ translateX: offset }] }}>{children}</Animated.View>
}

type Props = { way: LoginMethod; wasLast: boolean; delay: number; busy?: boolean; onPress: () => void }

/** One way to sign in. */
export function WayInChip({ way, wasLast, delay, busy = false, onPress }: Props) {
  const colors = useColors()
  const Icon = ICONS[way]
  return (
    <SlideIn delay={delay}>
      <BounceCard
        onPress={onPress}
        disabled={busy}
        cardStyle={[styles.chip, { backgroundColor: colors.card }, busy && styles.busy]}
      >
        <View style={styles.icon}>
          <Icon size={vs(22)} color={colors.soil[900]} />
        </View>
        <Text style={[styles.label, { color: colors.soil[900] }]}>{busy ? '연결하는 중…' : LABELS[way]}</Text>
        {wasLast && (
          <View style={[styles.last, { backgroundColor: colors.soil[75] }]}>
            <Text style={[styles.lastText, { color: colors.soil[600] }]}>최근 사용</Text>
          </View>
        )}
      </BounceCard>
    </SlideIn>
  )
}

/**
 * The label takes the free width, which pushes the badge to the right edge.
 */
const styles = StyleSheet.create({
  chip: {
    height: pv(62),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: vs(20),
    paddingRight: vs(14),
    borderRadius: radius.lg,
  },
  busy: { opacity: 0.5 },
  icon: { width: vs(24), alignItems: 'center' },
  label: { flex: 1, marginLeft: vs(12), fontSize: 17, fontWeight: 600 },
  last: { paddingHorizontal: vs(10), paddingVertical: vs(5), borderRadius: radius.full },
  lastText: { fontSize: 12, fontWeight: 600 },
})

/*
 * Lays out an onboarding step: a header that may hold a back button, a scrolling body with
 * progress dots, title, subtitle and the step's own content, and a footer with the main button. It
 * keeps no progress itself; `step`, `total` and the handlers come from the screen that uses it.
 * The footer lies outside the scroll view, so the button stays in view while long content scrolls.
 */
import { router } from 'expo-router'
import { type ReactNode, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, STABLE_BOTTOM_INSET, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'

type Props = {
  /** The lit dot, from 1. */
  step: number
  /**
   * The number of dots, and the upper bound of the progress that is announced.
   */
  total: number
  title: string
  /**
   * An empty one counts as absent.
   */
  subtitle?: string
  ctaLabel?: string
  /**
   * Without it the button can be pressed but does nothing.
   */
  onNext?: () => void
  ctaDisabled?: boolean
  /**
   * Disables the button as well, so that a step which is still working isn't started again.
   */
  ctaLoading?: boolean
  /** In place of going back one screen. */
  onBack?: () => void
  /**
   * Takes away the whole footer, which leaves its room to the scrolling body.
   */
  hideCta?: boolean
  /**
   * `step` and `total` are still required then, but have no effect.
   */
  hideProgress?: boolean
  children?: ReactNode
}

/** The page of one step on the way from signing in to the first letter. */
export function OnboardScaffold({
  step,
  total,
  title,
  subtitle,
  ctaLabel,
  onNext = () => {},
  ctaDisabled = false,
  ctaLoading = false,
  onBack,
  hideCta = false,
  hideProgress = false,
  children,
}: Props) {
  const colors = useColors()
  // Asked while this step is the last one: later there are others to go back from.
  const [isFirstScreen] = useState(() => !router.canGoBack())
  // The order matters: a caller's `onBack` wins even on the first screen, then a first screen gets
  // no button at all, and any other goes back one screen. The header keeps its height in each
  // case, so the title doesn't shift.
  const goBack = onBack ?? (isFirstScreen ? null : router.back)
  return (
    <View style={[styles.page, { backgroundColor: colors.soil[25] }]}>
      <View style={styles.header}>
        {goBack && (
          <Pressable
            role="button"
            aria-label="뒤로가기"
            hitSlop={8}
            onPress={() => {
              tapHaptic()
              goBack()
            }}
            style={({ pressed }) => [styles.back, pressed && styles.pressed]}
          >
            <FontIcon name="chevron-back" size={24} color={colors.soil[900]} />
          </Pressable>
        )}
      </View>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
        {!hideProgress && <Progress step={step} total={total} />}
        <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
          {title}
        </Text>
        {!!subtitle && <Text style={[styles.subtitle, { color: colors.stone[500] }]}>{subtitle}</Text>}
        <View style={styles.content}>{children}</View>
      </ScrollView>
      {!hideCta && (
        <View style={styles.footer}>
          <PrimaryButton onPress={onNext} disabled={ctaDisabled || ctaLoading} loading={ctaLoading}>
            {ctaLabel}
          </PrimaryButton>
        </View>
      )}
    </View>
  )
}

/**
 * The dots are numbered from 1 to match `step`. With step 2 of 4, dot 2 is 18 wide and coloured,
 * while 1, 3 and 4 stay small: steps already done look like those to come. A step outside 1 to
 * `total` lights none.
 */
function Progress({ step, total }: { step: number; total: number }) {
  const colors = useColors()
  return (
    <View
      role="progressbar"
      aria-label={`${total}단계 중 ${step}단계`}
      collapsable={false}
      aria-valuemin={1}
      aria-valuemax={total}
      aria-valuenow={step}
      style={styles.progress}
    >
      {Array.from({ length: total }, (_, index) => index + 1).map(dot => (
        <View
          key={dot}
          style={[
            styles.dot,
            dot === step ? [styles.lit, { backgroundColor: colors.sage[500] }] : { backgroundColor: colors.soil[200] },
          ]}
        />
      ))}
    </View>
  )
}

/**
 * The 24 wide icon is centred in a 44 wide button, which leaves 10 on each side. Starting the
 * header 10 further left therefore lines the icon up with the body's text.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { height: 48, paddingHorizontal: spacing.xl - 10, justifyContent: 'center', alignItems: 'flex-start' },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  scroll: { flex: 1 },
  body: { paddingHorizontal: spacing.xl, paddingTop: vs(8), paddingBottom: vs(24) },
  progress: { flexDirection: 'row', alignSelf: 'flex-start', gap: 6, marginBottom: vs(20) },
  dot: { width: 4, height: 4, borderRadius: 2 },
  lit: { width: 18 },
  title: { fontFamily: 'Pretendard-ExtraBold', fontSize: fv(30), lineHeight: fv(40), letterSpacing: -0.4 },
  subtitle: { fontSize: 14, lineHeight: 22, marginTop: vs(12) },
  content: { marginTop: vs(24) },
  footer: { paddingHorizontal: spacing.xl, paddingTop: vs(8), paddingBottom: STABLE_BOTTOM_INSET + 24 },
})

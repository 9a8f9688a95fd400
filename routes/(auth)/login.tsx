/*
 * Offers the ways of signing in, with a chip for each and a link for those who already have an
 * account. Phone and email lead to pages of their own, where a code is checked. Google is finished
 * here: its token goes to the service, and the answer to `enterOrSignUp`. `beginSignIn` comes
 * before each of these paths. In a rehearsal only the phone's way is open. The last method used
 * affects the order of the chips and where the link leads.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BottleAndLogo } from '@/components/auth/BottleAndLogo'
import { buildTag } from '@/components/auth/buildTag'
import { beginSignIn, enterOrSignUp } from '@/components/auth/signIn'
import { TermsLine } from '@/components/auth/TermsLine'
import { WayInChip } from '@/components/auth/WayInChip'
import { waysIn } from '@/components/auth/waysIn'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { VeluFillBackdrop } from '@/components/kit/liquid/VeluFillBackdrop'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { FRAME_MAX_W, pv } from '@/components/kit/scale'
import { backOr } from '@/components/kit/screens/startAt'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { CLIPPED } from '@/device/drawing/clipped'
import { googleSignInAvailable, useGoogleSignIn } from '@/device/security/googleSignIn'
import { readAppFacts } from '@/device/system/appFacts'
import { tapHaptic } from '@/device/system/haptics'
import { updatesEnabled } from '@/device/system/updates'
import { isDarkHex } from '@/domain/wallet/veluColor'
import { authService } from '@/services/account/auth'
import { codeCheckFailure } from '@/services/account/codeFailure'
import { API_BASE_URL } from '@/services/baseUrl'
import { useLastLoginMethodStore } from '@/stores/account/lastLoginMethod'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useVeluColor } from '@/stores/look/veluColor'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/**
 * The leading slash makes the path start at the root, so a path in `API_BASE_URL` would be dropped
 * and only its origin kept.
 */
const GOOGLE_PRACTICE_PAGE = new URL('/_local/google', API_BASE_URL).href

/**
 * Used for the row itself and for `top`, where the bottle and logo may begin. Two different
 * numbers would let them overlap or leave a gap.
 */
const BACK_ROW_HEIGHT = 48
const CHIPS_DELAY_MS = 500
const CHIP_STEP_MS = 150
const LINK_AFTER_CHIPS_MS = 600

const blockedInTest = () => sheetAlert('회원가입 테스트', '테스트에서는 휴대폰 번호로 시작하기만 해 볼 수 있어요.')

export default function Login() {
  const colors = useColors()
  const insets = useSafeAreaInsets()
  const liquid = useVeluColor()
  const isRehearsal = useSignupTestStore(store => store.active)
  // As it was on entering: signing in changes it, and the chips would trade places on the way out.
  const [lastMethod] = useState(() => useLastLoginMethodStore.getState().method)
  const google = useGoogleSignIn(GOOGLE_PRACTICE_PAGE)
  const [googleBusy, setGoogleBusy] = useState(false)
  // Null until the footer has been laid out. The bottle and logo are fitted between the back row
  // and the footer's top edge, so they aren't drawn before that edge is known.
  const [footerTop, setFooterTop] = useState<number | null>(null)

  const start = () => {
    beginSignIn()
    router.navigate('/(auth)/verify')
  }
  const startEmail = () => {
    // Returns before `beginSignIn`, so a rehearsal leaves the sign-in untouched and only sees the
    // notice.
    if (isRehearsal) return blockedInTest()
    beginSignIn()
    router.navigate('/(auth)/email')
  }
  const startGoogle = async () => {
    if (isRehearsal) return blockedInTest()
    // A second tap while Google's sign-in is open would start another one, and before `ready`
    // there is nothing to start.
    if (googleBusy || !google.ready) return
    beginSignIn()
    setGoogleBusy(true)
    await google
      .signInAsync()
      .then(async idToken => {
        // Without a token nothing is sent and no alert appears: the page just stays. The service
        // is asked inside this chain, so its refusal ends in the same `catch` as a failure of
        // Google's own sign-in.
        if (idToken) enterOrSignUp(await authService.verifyGoogleIdToken(idToken), 'google')
      })
      .catch(error =>
        sheetAlert('알림', codeCheckFailure(error, '구글 로그인에 실패했어요. 잠시 후 다시 시도해 주세요.')),
      )
    // The `catch` above has dealt with failures by now, so this runs after them too. Otherwise the
    // chip would stay busy and further taps would be ignored.
    setGoogleBusy(false)
  }
  const enterExisting = () => {
    tapHaptic()
    // Someone who came by email or Google last time is taken the same way again. Google also has
    // to be available on this device. The other cases, a rehearsal among them, go to the phone
    // page in its login mode.
    if (!isRehearsal && lastMethod === 'email') return startEmail()
    if (!isRehearsal && lastMethod === 'google' && googleSignInAvailable) return startGoogle()
    beginSignIn()
    router.navigate('/(auth)/verify?mode=login')
  }
  const actions = { phone: start, email: startEmail, google: startGoogle }
  const ways = waysIn(lastMethod)
  // The chips appear from the bottom up, 150 ms apart. With three of them the top one waits 500 +
  // 2 × 150 = 800 ms, the middle one 650 and the bottom one 500. The link for existing accounts
  // follows at 800 + 600 = 1400 ms.
  const topChipDelay = CHIPS_DELAY_MS + (ways.length - 1) * CHIP_STEP_MS
  const top = insets.top + BACK_ROW_HEIGHT
  // The texts lie over the liquid, whose colour is the user's choice: white ink on a dark one and
  // dark ink on a light one keeps them readable.
  const ink = isDarkHex(liquid)
    ? { text: 'rgba(255,255,255,0.8)', tag: 'rgba(255,255,255,0.6)' }
    : { text: 'rgba(26,29,33,0.65)', tag: 'rgba(26,29,33,0.45)' }

  return (
    <View style={[styles.page, { backgroundColor: colors.soil[25] }]}>
      <VeluFillBackdrop color={liquid} targetPct={50} />
      {footerTop !== null && <BottleAndLogo top={top} bottom={footerTop + pv(8)} />}
      <View style={[styles.backRow, { marginTop: insets.top }]}>
        <TapScale aria-label="뒤로가기" hitSlop={8} onPress={() => backOr('/(auth)')} style={styles.back}>
          <FontIcon name="chevron-back" size={18} color={colors.soil[900]} />
        </TapScale>
      </View>
      <View
        onLayout={({ nativeEvent }) => setFooterTop(nativeEvent.layout.y)}
        style={[styles.footer, { paddingBottom: insets.bottom + pv(12) }]}
      >
        <FadeUpView delay={topChipDelay + LINK_AFTER_CHIPS_MS} duration={650} distance={50}>
          <UnderlineButton onPress={enterExisting} underline={false} color={ink.text} style={styles.existing}>
            이미 계정이 있어요 · 로그인
          </UnderlineButton>
        </FadeUpView>
        <View style={styles.chips}>
          {ways.map((way, i) => (
            <WayInChip
              key={way}
              way={way}
              wasLast={way === lastMethod}
              delay={topChipDelay - i * CHIP_STEP_MS}
              busy={way === 'google' && googleBusy}
              onPress={actions[way]}
            />
          ))}
        </View>
        <FadeUpView delay={CHIPS_DELAY_MS} duration={600} distance={0}>
          <TermsLine color={ink.text} />
        </FadeUpView>
        <Text style={[styles.tag, { color: ink.tag }]}>{buildTag(readAppFacts(), updatesEnabled())}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { ...CLIPPED, flex: 1, justifyContent: 'space-between' },
  backRow: {
    height: BACK_ROW_HEIGHT,
    paddingHorizontal: spacing.lg - 10,
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  footer: { width: '100%', maxWidth: FRAME_MAX_W, alignSelf: 'center', paddingHorizontal: spacing.xl },
  existing: { paddingVertical: pv(14) },
  chips: { gap: pv(10) },
  tag: { fontSize: 11, textAlign: 'center', marginTop: pv(8) },
})

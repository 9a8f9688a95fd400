/*
 * Lists shortcuts that replay first-time moments: the onboarding preview, sign-up rehearsals, the
 * phone number sheet and the balloon. Rows either navigate, put a store into its test mode first,
 * or open a sheet alert with further choices. The balloon's report leads on to its reset.
 */
import { type Href, router } from 'expo-router'
import { MenuCard, type MenuRow } from '@/components/me/MenuCard'
import { type PhoneReason, usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { describeAiFabBalloon, resetAiFabBalloon } from '@/stores/letters/aiBalloon'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/**
 * Test mode has to be on before the screen opens, so that the flow starts as a rehearsal from its
 * first step.
 */
function rehearseFrom(screen: Href) {
  useSignupTestStore.getState().start()
  router.navigate(screen)
}

function choosePhonePrompt() {
  // Returns a handler for each reason, so the sheet is asked for when a button is pressed and not
  // while the list is built.
  const rehearse = (reason: PhoneReason) => () => usePhoneRequiredStore.getState().ask(reason, { test: true })
  sheetAlert('번호 요청 시트', '어떤 순간에 뜨는 시트를 볼까요?\n인증번호는 내 번호로 받고 계정은 바뀌지 않아요.', [
    { text: '문자로 나가는 편지', onPress: rehearse('sms_delivery') },
    { text: '확인인·안부 확인', onPress: rehearse('guardian') },
    { text: '번호 연결', onPress: rehearse('link') },
    { text: '닫기', style: 'cancel' },
  ])
}

async function resetBalloon() {
  // Awaited so that the message saying the record is cleared comes only after the reset has
  // finished.
  await resetAiFabBalloon()
  sheetAlert('비웠어요', '홈을 다시 열면 처음처럼 말풍선이 나와요.')
}

async function reportBalloon() {
  sheetAlert('말풍선 상태', await describeAiFabBalloon(), [
    { text: '기록 비우기', style: 'destructive', onPress: resetBalloon },
    { text: '닫기', style: 'cancel' },
  ])
}

const ROWS: MenuRow[] = [
  {
    title: '처음 화면 보기',
    glyph: 'play-circle-outline',
    onPress: () => router.navigate('/settings/onboarding-preview'),
  },
  { title: '시작하기부터 완료까지', glyph: 'person-add-outline', onPress: () => rehearseFrom('/(auth)/login') },
  { title: '한 문장 → 답장·노래까지', glyph: 'paper-plane-outline', onPress: () => rehearseFrom('/(auth)/invite') },
  { title: '문자 편지·확인인·번호 연결', glyph: 'call-outline', onPress: choosePhonePrompt },
  { title: '나오는 날·눌러 본 기록', glyph: 'chatbubble-ellipses-outline', onPress: reportBalloon },
]

/** Shows owners and testers again what a user meets only once. None of it changes their account. */
export const DeveloperMenu = () => <MenuCard items={ROWS} />

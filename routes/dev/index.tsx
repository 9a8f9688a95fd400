/*
 * Lists the dev pages as underlined buttons built from one table. Pressing one pushes `/dev/` plus
 * its key, so each key has to match the name of a route here. The outside page is not in the
 * table: it opens through `openOutside`, and its button shows only when `sendFromOutside` is
 * truthy.
 */
import { router } from 'expo-router'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { sendFromOutside } from '@/device/played/outside'
import { openOutside } from '@/device/sharing/browser'

/** Each group of the kit's pieces has a page of its own beside this one. */
const GROUPS = {
  sheets: '시트',
  pickers: '휠과 날짜',
  controls: '작은 컨트롤',
  menu: '메뉴 카드',
  buttons: '버튼',
  notices: '토스트와 알림',
  waits: '기다림',
  phone: '번호 확인',
  liquid: '벨루',
  images: '사진과 아이콘',
  media: '사진 보기와 자르기',
  voice: '녹음과 소리',
  text: '글자',
  effects: '움직임',
  icons: '배너 아이콘',
  headers: '머리글과 스크롤',
  people: '인연 시트',
  papers: '편지지',
  cardArt: '카드 그림',
  letter: '편지 한 통',
  sending: '봉인과 보내기',
}

const row = { padding: pv(14) }

/**
 * `Object.entries` keeps the order in which the keys are written, so moving a line in the table
 * moves its button.
 */
export default function DevScreen() {
  return (
    <Screen>
      {Object.entries(GROUPS).map(([page, name]) => (
        <UnderlineButton key={page} fontSize={20} style={row} onPress={() => router.push(`/dev/${page}`)}>
          {name}
        </UnderlineButton>
      ))}
      {/* In a tab of its own, beside the app. */}
      {sendFromOutside && (
        <UnderlineButton fontSize={20} style={row} onPress={() => openOutside('/dev/outside')}>
          바깥 세상
        </UnderlineButton>
      )}
    </Screen>
  )
}

import { type ConsentProps, ConsentSheet } from '@/components/kit/sheets/ConsentSheet'
import { DEFAULT_GRACE_HOURS } from '@/domain/legacy/aliveCheck'

const OPENING = {
  title: '마지막 편지를 준비해 볼까요',
  sub: '세상을 떠난 뒤를 위한 메뉴를 이곳에 열어 드려요',
  notes: [
    '떠난 뒤에도 소중한 사람들에게 편지를 남길 수 있어요',
    '쓰기에서 편지를 쓰고 ‘떠난 후’를 고르면, 내가 떠난 것이 확인된 뒤에 받는 사람에게 전해져요',
    `확인은 믿는 사람이 해요. 안부 확인에 응답이 없으면 믿는 사람에게 사실을 묻고, 한 분이 확인해 주시면 ${DEFAULT_GRACE_HOURS / 24}일 뒤에 전해져요. 그 사이에는 나도, 다른 믿는 사람도 바로잡을 수 있어요`,
    '믿는 사람을 정하면 홈의 안부 카드가 진짜 안부 확인이 되고, 부고 알림·돌봄 부탁·유언장도 이곳에 모여 있어요',
    '언제든 다시 닫을 수 있고, 이미 정해 둔 편지는 그대로 전달돼요',
  ],
  no: '나중에',
  yes: '열기',
}

const CLOSING = {
  title: '마지막 방을 닫을까요',
  sub: '메뉴만 나 탭에서 숨겨져요',
  notes: [
    '닫으면 떠난 뒤에 전해지는 편지를 새로 쓸 수 없어요. 날짜 정하기에서도 떠난 후 항목이 사라져요',
    '이미 정해 둔 편지는 그대로 남아 있고, 내가 떠난 것이 확인되면 예정대로 전해져요',
    '믿는 사람과 안부 확인도 그대로 이어져요. 안부 알림도 계속 와요',
    '언제든 다시 열 수 있어요',
  ],
  no: '그대로 두기',
  yes: '닫기',
}

/** Explains what lies in the last room, and asks whether to open it. */
export const LastRoomOpenSheet = (props: ConsentProps) => <ConsentSheet texts={OPENING} {...props} />

/** Explains what goes on while the last room is closed, and asks whether to close it. */
export const LastRoomCloseSheet = (props: ConsentProps) => <ConsentSheet texts={CLOSING} {...props} />

import { sheetAlert } from '@/stores/notices/sheetAlert'

/** For someone whose verified number has led into another account than the one they came from. */
export const showAccountSwitchedNotice = () =>
  sheetAlert(
    '이 번호로 가입한 계정으로 들어왔어요',
    '이미 이 번호로 가입한 계정이 있어서 그 계정으로 로그인했어요.\n방금까지 쓰던 계정과 합치지는 않았어요.\n그 계정은 가입했던 방법(이메일·구글)으로 로그인하면 그대로 볼 수 있고, 합치고 싶으면 고객센터로 문의해 주세요.',
    [{ text: '확인' }],
  )

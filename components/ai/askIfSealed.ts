import { useMessageStore } from '@/stores/letters/message'
import { modalAlert } from '@/stores/notices/sheetAlert'

/** Goes on to a help of the AI: at once, or when the writer of a sealed letter has agreed that the server reads it. */
export function askIfSealed(goOn: () => void) {
  if (!useMessageStore.getState().draftSeal) return goOn()
  modalAlert('봉인한 편지예요', 'AI의 도움을 받으면 편지 내용이 봉인되지 않은 채로 서버에 전달돼요.', [
    { text: '취소', style: 'cancel' },
    { text: '도움 받기', onPress: goOn },
  ])
}

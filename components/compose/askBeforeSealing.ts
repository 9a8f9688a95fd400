import { useMessageStore } from '@/stores/letters/message'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const FILES_GO =
  '사진·영상·목소리는 서버에 파일 그대로 남아서 봉인할 수 없어요. 봉인하면 첨부한 파일은 이 편지에서 빠져요.'

/**
 * Goes on once the draft holds nothing that can't be sealed: at once, or when the user has let go of its attachments,
 * and of the video or song that was made of it.
 */
export function askBeforeSealing(goOn: () => void, hasVideoOrSong = false) {
  const { draft, setDraft } = useMessageStore.getState()
  if (!draft.attachments?.length && !hasVideoOrSong) return goOn()
  const seal = () => {
    setDraft({ attachments: [] })
    goOn()
  }
  sheetAlert('봉인하면 첨부가 빠져요', FILES_GO + (hasVideoOrSong ? '\n만들어 둔 낭독 영상과 음악도 지워져요.' : ''), [
    { text: '취소', style: 'cancel' },
    { text: '봉인하기', onPress: seal },
  ])
}

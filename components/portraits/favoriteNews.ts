/*
 * Builds the success and error callbacks for a change of the favourites, to be passed to `mutate`.
 */
import { PORTRAIT_FAVORITES_MAX } from '@/domain/records/account/portrait'
import { refusalOf } from '@/services/refusal'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

export const ADDED_TO_FAVORITES = '자주 쓰는 사진으로 담았어요'
export const REMOVED_FROM_FAVORITES = '자주 쓰는 사진에서 뺐어요'

/** Tells how a change of the favourites in a viewer has ended. */
export const favoriteNews = (success: string, failure = '바꾸지 못했어요.') => ({
  onSuccess: () => showToast(success),
  // A full list gets its own advice, as trying again can't help until a photo is removed. Other
  // errors show `failure`.
  onError: (error: unknown) =>
    refusalOf(error).error === 'too_many_favorites'
      ? modalAlert(
          '가득 찼어요',
          `자주 쓰는 사진은 ${PORTRAIT_FAVORITES_MAX}장까지 담을 수 있어요. 안 쓰는 사진을 먼저 빼 주세요.`,
        )
      : modalAlert('실패', failure),
})

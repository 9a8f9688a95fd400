/*
 * Sends a photo through two requests, the first of which returns the url that the second makes
 * suggestions from, and wraps both in a single mutation. If an attempt fails with a code that
 * starts with `invalid_image`, a new copy of the photo goes through both requests once more; other
 * errors surface at once. The error that remains is turned into a notice by its code, and only the
 * last, general case offers to run the same order again.
 */
import { useMutation } from '@tanstack/react-query'
import { rewritePhoto, shrinkPhoto } from '@/device/media/photo'
import { useAddPortraitCandidate, useSuggestPortrait } from '@/services/media/portraitQueries'
import { refusalOf } from '@/services/refusal'
import { offerAgain } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const PORTRAIT_FALLBACK_MAX_SIDE_PX = 1600
const COPY_QUALITY = 0.92

/** A photo of the user's face, and the character style that is wanted of it, if any. */
export type PortraitOrder = { uri: string; style?: string }

const NO_FACE = '사진에서 얼굴을 찾지 못했어요. 얼굴이 정면으로 잘 보이는 사진으로 다시 골라 주세요.'
const POOR_PHOTO: Record<string, string> = {
  blurry: '사진이 많이 흐려서 닮게 만들기 어려워요. 선명한 사진으로 다시 골라 주세요.',
  too_small: '얼굴이 너무 작게 찍혀 있어요. 얼굴이 크게 보이는 사진으로 다시 골라 주세요.',
}

const isUnreadable = (error: unknown) => refusalOf(error).error?.startsWith('invalid_image')

/**
 * Shrinking can hand back the very uri it was given, and sending that again would only repeat the
 * refusal, so in that case the photo is rewritten instead.
 */
async function copyOf(uri: string) {
  const shrunk = await shrinkPhoto(uri, PORTRAIT_FALLBACK_MAX_SIDE_PX, COPY_QUALITY)
  return shrunk.uri === uri ? rewritePhoto(uri, COPY_QUALITY) : shrunk
}

function tellFailure(error: Error, { style }: PortraitOrder, again: () => void) {
  const { error: code, reason = '' } = refusalOf(error)
  if (code === 'poor_photo') {
    // A reason that is missing or not in the table falls back to the message that no face was
    // found.
    sheetAlert('다른 사진이 필요해요', `${POOR_PHOTO[reason] ?? NO_FACE}\n벨루는 쓰이지 않았어요.`)
  } else if (code === 'not_configured') {
    sheetAlert('생성 실패', 'AI 추천 기능이 아직 설정되지 않았어요. 관리자에게 문의해 주세요.')
  } else if (isUnreadable(error)) {
    sheetAlert('생성 실패', '선택한 사진을 읽을 수 없어요. 다른 사진으로 다시 시도해 주세요.')
  } else {
    const detail = code || error.message || 'unknown'
    const message = `${style ? '캐릭터' : '사진'} 생성에 실패했어요. 잠시 후 다시 시도해 주세요. (${detail})`
    offerAgain('생성 실패', message, again)
  }
}

/** Has the AI make portraits, which then wait in the user's record. A photo it can't read is sent once more, written anew. */
export function useGeneration() {
  const addCandidate = useAddPortraitCandidate().mutateAsync
  const suggest = useSuggestPortrait().mutateAsync
  const runPortraitSuggestFlow = (uri: string, characterStyle?: string) =>
    addCandidate(uri).then(({ url }) => suggest({ candidateUrl: url, characterStyle }))
  const generation = useMutation({
    mutationFn: ({ uri, style }: PortraitOrder) =>
      runPortraitSuggestFlow(uri, style).catch(async error => {
        if (!isUnreadable(error)) throw error
        return copyOf(uri)
          .then(copy => runPortraitSuggestFlow(copy.uri, style))
          .catch(secondError => {
            console.warn('[portrait] 캡처 재시도도 실패:', secondError)
            // The first error is thrown on, not the second, so the user is told that the photo
            // can't be read even when the retry failed for another cause.
            throw error
          })
      }),
    onError: (error, order): void => tellFailure(error, order, () => generation.mutate(order)),
  })
  return generation
}

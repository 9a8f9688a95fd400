import { showTryLater } from '@/stores/notices/failure'

/** Tells the user that the rest was saved without a picture. A moment later, since the caller's own "saved" would replace it. */
export function tellPictureLeftOut(what = '사진을') {
  setTimeout(() => showTryLater(`${what} 올리지 못했어요`))
}

/*
 * Pairs the faces that can be downloaded with small bundled fonts, so that a sample line can be
 * drawn in a face before its real file is on the device. The function makes the name to draw with
 * and the table holds the files under those names, so the two have to agree to the letter.
 */
import type { LetterFont } from '@/data/letterFonts'

/**
 * The family `Jua-Regular` becomes `Jua-Regular-Preview`. The suffix keeps the cut-down font apart
 * from the full one, which has the plain name and all the letters that a real text needs.
 */
export const previewFamily = ({ family }: LetterFont) => `${family}-Preview`

/** Every face that has to be downloaded, cut down to the letters of the sample line; by `previewFamily`. */
export const PREVIEW_FACES = {
  'NanumMyeongjo-Regular-Preview': require('@/assets/fonts/preview/nanum-myeongjo.ttf'),
  'SongMyung-Regular-Preview': require('@/assets/fonts/preview/song-myung.ttf'),
  'Hahmlet-Regular-Preview': require('@/assets/fonts/preview/hahmlet.ttf'),
  'GowunDodum-Regular-Preview': require('@/assets/fonts/preview/gowun-dodum.ttf'),
  'Jua-Regular-Preview': require('@/assets/fonts/preview/jua.ttf'),
  'NanumPenScript-Regular-Preview': require('@/assets/fonts/preview/nanum-pen-script.ttf'),
  'NanumBrushScript-Regular-Preview': require('@/assets/fonts/preview/nanum-brush-script.ttf'),
  'Gaegu-Regular-Preview': require('@/assets/fonts/preview/gaegu.ttf'),
  'HiMelody-Regular-Preview': require('@/assets/fonts/preview/hi-melody.ttf'),
  'GamjaFlower-Regular-Preview': require('@/assets/fonts/preview/gamja-flower.ttf'),
  'EastSeaDokdo-Regular-Preview': require('@/assets/fonts/preview/east-sea-dokdo.ttf'),
  'PoorStory-Regular-Preview': require('@/assets/fonts/preview/poor-story.ttf'),
  'SingleDay-Regular-Preview': require('@/assets/fonts/preview/single-day.ttf'),
  'YeonSung-Regular-Preview': require('@/assets/fonts/preview/yeon-sung.ttf'),
  'CuteFont-Regular-Preview': require('@/assets/fonts/preview/cute-font.ttf'),
  'KirangHaerang-Regular-Preview': require('@/assets/fonts/preview/kirang-haerang.ttf'),
}

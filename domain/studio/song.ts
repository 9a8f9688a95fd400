import { clamp } from '@/domain/math/clamp'
import { oneLine } from '@/domain/oneLine'
import { type Who, withNimGa } from '@/domain/people/names'
import type { LetterExtras, MusicLetter, MusicMood } from '@/domain/records/letters/media'
import { isServiceSender } from '@/domain/serviceSender'
import { hexToRgb, hslOf, hslToHex, type Rgb } from '@/domain/wallet/veluColor'

/** What a letter's own record says of its song. */
export const songOf = (letter: LetterExtras): MusicLetter => ({
  status: letter.musicStatus ?? null,
  url: letter.musicUrl ?? null,
  title: letter.musicTitle ?? null,
  lyrics: letter.musicLyrics ?? null,
  mood: letter.musicMood ?? null,
  costMl: 0,
  startedAt: letter.musicStartedAt ?? null,
  error: null,
})

const SECTION_TAG = /\[\s*[a-z][a-z\d -]{0,28}\]/i

/** Lyrics as they are read: a tag such as [Verse 1] becomes an empty line. */
export const cleanLyrics = (lyrics: string | null | undefined) =>
  (lyrics ?? '')
    .split('\n')
    .map(line =>
      line
        .split(SECTION_TAG)
        .map(piece => piece.trim())
        .join('\n\n'),
    )
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

export const OWN_LETTER = '내가 쓴 편지'

function writerOf(from: Who) {
  if (from === OWN_LETTER) return '내가 쓴'
  return typeof from === 'string' && isServiceSender(from) ? '보낸 사람의' : `${withNimGa(from)} 보낸`
}

/** Tells above the lyrics which letter they were made from. */
export function lyricsCaption(from: Who, letterTitle: string | null | undefined) {
  const title = oneLine(letterTitle ?? '')
  return `이 노래는 ${writerOf(from)} ${title && `“${title}” `}편지 내용으로 만들었어요`
}

const SLATE: Rgb = [0x1f, 0x29, 0x37]

const hexToHsl = (hex: string) => hslOf(hexToRgb(hex.trim()) ?? SLATE)

/** The same hue, dark enough for white text. */
function toDarkTone(hex: string, darkest: number, lightest: number) {
  const { hue, saturation, lightness } = hexToHsl(hex)
  return hslToHex(hue, clamp(saturation, 0.25, 0.85), clamp(lightness, darkest, lightest))
}

/** The colours behind a song's player. */
export function tonesOf(mood: Partial<MusicMood> | null | undefined) {
  const [base = '#14213D', first = '#3A2E5A', second = '#1F4E5F'] = mood?.colors ?? []
  return {
    base: toDarkTone(base, 0.06, 0.16),
    first: toDarkTone(first, 0.18, 0.4),
    second: toDarkTone(second, 0.18, 0.4),
  }
}

export type Tones = ReturnType<typeof tonesOf>

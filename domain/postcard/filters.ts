/**
 * Holds the looks that a postcard's picture can be given, and finds one by its stored id. A look
 * is plain data: CSS filter functions for the picture's colours and, for some, flat colours
 * blended over the result. The lookup gives null for an entry with an empty css just as for an id
 * that isn't listed, so a caller handles both alike. Since letters keep the id, renaming or
 * removing an entry would make the lookup answer null for letters saved with it.
 */
type BlendMode = 'multiply' | 'screen' | 'overlay' | 'soft-light' | 'lighten'

/**
 * CSS applies its functions from left to right, so reordering them changes the colours. With
 * "moon" the picture turns grey first, then a soft-light grey goes over it, and last a "lighten"
 * of 56 at full opacity sets a floor: a channel at 30 rises to 56, one at 200 stays. An entry
 * needs a css even if it has layers, or the lookup would treat it as no filter.
 */
export type PostcardFilter = {
  /** Stored with the letter, but for "none". */
  id: string
  /**
   * The lookup never reads it, so it can be reworded without touching stored letters.
   */
  label: string
  /** Changes the picture's colours, in the words of CSS. */
  css: string
  /** Blended over the result, the first lowest. */
  layers?: readonly (readonly [mode: BlendMode, color: string, opacity: number])[]
}

/** In the order in which they are offered. */
export const POSTCARD_FILTERS: readonly PostcardFilter[] = [
  { id: 'none', label: '원본', css: '' },
  { id: 'clear', label: '클리어', css: 'contrast(1.2) saturate(1.35)', layers: [['overlay', 'rgb(127,187,227)', 0.2]] },
  {
    id: 'soft',
    label: '포근',
    css: 'brightness(1.05) hue-rotate(-10deg)',
    layers: [['soft-light', 'rgb(230,230,250)', 1]],
  },
  {
    id: 'pastel',
    label: '파스텔',
    css: 'sepia(0.22) brightness(1.1) contrast(0.85) saturate(0.75)',
    layers: [['soft-light', 'rgb(173,205,239)', 0.5]],
  },
  {
    id: 'cream',
    label: '크림',
    css: 'sepia(0.5) contrast(1.25) brightness(1.15) saturate(0.9) hue-rotate(-2deg)',
    layers: [['multiply', 'rgb(125,105,24)', 0.2]],
  },
  {
    id: 'juno',
    label: '쨍한 오후',
    css: 'sepia(0.35) contrast(1.15) brightness(1.15) saturate(1.8)',
    layers: [['overlay', 'rgb(127,187,227)', 0.2]],
  },
  {
    id: 'coral',
    label: '코랄',
    css: 'contrast(1.1) brightness(1.1) saturate(1.3)',
    layers: [['screen', 'rgb(243,106,188)', 0.3]],
  },
  {
    id: 'moon',
    label: '문라이트',
    css: 'grayscale(1) contrast(1.1) brightness(1.1)',
    layers: [
      ['soft-light', 'rgb(160,160,160)', 1],
      ['lighten', 'rgb(56,56,56)', 1],
    ],
  },
  { id: 'hicon', label: '하이콘', css: 'saturate(1.1) contrast(1.5)' },
  { id: 'warm', label: '따뜻하게', css: 'sepia(0.28) saturate(1.2) brightness(1.03)' },
  { id: 'cool', label: '차갑게', css: 'saturate(0.9) contrast(1.05) hue-rotate(-10deg)' },
  { id: 'mono', label: '흑백', css: 'grayscale(1) contrast(1.1)' },
  { id: 'film', label: '빛바랜', css: 'sepia(0.35) contrast(0.92) saturate(0.85) brightness(1.05)' },
  { id: 'vivid', label: '선명하게', css: 'saturate(1.45) contrast(1.08)' },
  { id: 'bright', label: '화사하게', css: 'brightness(1.12) saturate(1.15) contrast(1.02)' },
  { id: 'sunset', label: '노을', css: 'sepia(0.35) saturate(1.5) hue-rotate(-12deg) brightness(1.02)' },
  { id: 'retro', label: '레트로', css: 'sepia(0.4) saturate(1.3) hue-rotate(-18deg) contrast(1.05)' },
  { id: 'sepia', label: '세피아', css: 'sepia(0.85)' },
  { id: 'fade', label: '페이드', css: 'contrast(0.85) brightness(1.08) saturate(0.8)' },
  { id: 'dream', label: '몽글', css: 'brightness(1.1) contrast(0.88) saturate(1.1) sepia(0.12) hue-rotate(-8deg)' },
  { id: 'night', label: '푸른 밤', css: 'brightness(0.85) saturate(0.9) hue-rotate(-18deg) contrast(1.1)' },
  { id: 'noir', label: '누아르', css: 'grayscale(1) contrast(1.5) brightness(0.9)' },
]

/** Null for what leaves the picture as it is: "none", no id, and one that only a newer app knows. */
export const postcardFilterOf = (id: string | null | undefined): PostcardFilter | null =>
  POSTCARD_FILTERS.find(filter => filter.id === id && filter.css) ?? null

/*
 * Builds the HTML of one letter from its data and its look. `letterFace` chooses the form, in this
 * order: sealed, postcard, card, sheet. The open forms share the helpers for the body, the
 * pictures and the sign-off. A body is either typed text or encoded handwriting, which `words`
 * tells apart and draws as SVG. The sheet's paper is not drawn here: its id, seed and overhang go
 * along as data attributes.
 */
import { artFor } from '@/data/cardArt/artFor'
import { cardEventView } from '@/domain/cards/cardEvents'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { hwDisplayColor } from '@/domain/handwriting/penColors'
import { isUrlWord } from '@/domain/letters/text/bodyLinks'
import { OVERHANGS } from '@/domain/paper/paperArt'
import { paperInfo, paperTitleGap, paperTopGap } from '@/domain/paper/papers'
import { POST_OFFICE, POSTMARK_RING_DASHES, POSTMARK_WAVES } from '@/domain/paper/postmark'
import { dc } from '@/domain/paper/themedColor'
import { nim, withNimGa } from '@/domain/people/names'
import { postcardFilterOf } from '@/domain/postcard/filters'
import type { CardSpec } from '@/domain/records/letters/card'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { SERVICE_SIGN } from '@/domain/serviceSender'
import { KOREA_ZONE, kstDateOf } from '@/domain/time/koreaDay'
import {
  decodeHandwritten,
  type HandwrittenPage,
  type HandwrittenSticker,
  type HandwrittenStroke,
  HW_PAGE_W,
  stickerHeight,
  trimHandwritten,
} from '@/formats/handwritten/document'
import { handwrittenRibbonPath, handwrittenStrokePath } from '@/formats/handwritten/paths'
import { hwShapePath } from '@/formats/handwritten/shapes'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import type { Signature } from '@/formats/signature'
import { fitSignature } from '@/formats/signaturePaths'
import { type Html, html } from '@/server/core/pages/html'
import { isSealed } from '@/server/letters/letters'
import { artSvg, element } from './drawing'
import type { LetterLook, Picture } from './linkLetter'

// A letter as its page shows it: on its paper, in its card, or as the postcard that it is.

const ROUND = { strokeLinecap: 'round', strokeLinejoin: 'round' }
/** Files lie below the API. */
const fileAt = (path: string) => `/api${path}`

function media({ url, isVideo, width, height, data }: Picture, isLarge: boolean) {
  const src = fileAt(url)
  // A video begins without its sound, as in the app.
  if (isVideo) return element('video', { src, controls: '', autoplay: '', muted: '', loop: '', playsinline: '' })
  // `element` leaves out undefined but would write null as a word. With both sizes known, the
  // browser can keep room for a picture that loads late.
  const size = { width: width ?? undefined, height: height ?? undefined }
  // The link leads to the full file, whichever of the two is shown. A picture without a thumbnail
  // shows the full file at any size.
  return html`<a href="${src}">${element('img', { src: isLarge || !data?.thumbUrl ? src : fileAt(data.thumbUrl), alt: '사진', loading: 'lazy', ...size })}</a>`
}

/**
 * With an odd number the first picture is large: of three, one is large and two are small, while
 * four are all small. A single one is large as well.
 */
const photos = (pictures: Picture[]) =>
  pictures.length > 0
    ? html`<div class="photos">${pictures.map((picture, i) => media(picture, pictures.length % 2 === 1 && i === 0))}</div>`
    : null

/**
 * The sticker is drawn around the point (0, 0), then turned and moved to its place. The id names
 * its clip and must be unique on the page, or a sticker could take the shape of another.
 */
function sticker(it: HandwrittenSticker, id: string) {
  const [width, height] = [it.z, stickerHeight(it)]
  const place = (...parts: Html[]) =>
    element('g', { transform: `translate(${it.x} ${it.y}) rotate(${it.a})` }, ...parts)
  // Without a picture of its own, the sticker is a piece of text, set at 0.78 of its width.
  if (!it.u) {
    return place(
      element('text', { fontSize: 0.78 * it.z, textAnchor: 'middle', dominantBaseline: 'central' }, html`${it.e}`),
    )
  }
  const outline = hwShapePath(it.m)
  const box = { x: -width / 2, y: -height / 2, width, height, href: fileAt(it.u) }
  if (!outline) return place(element('image', box))
  // The outline is drawn on a field of 100 by 100. At a width of 200 it is doubled and moved by
  // -100 both ways, which centres it on the sticker's point.
  const transform = `translate(${-width / 2} ${-width / 2}) scale(${width / 100})`
  return place(
    element('clipPath', { id }, element('path', { d: outline, transform })),
    element('image', { ...box, preserveAspectRatio: 'xMidYMid slice', clipPath: `url(#${id})` }),
  )
}

function stroke({ c, w, s, p }: HandwrittenStroke) {
  // Black ink is light in the dark, and white ink dark in the light: the page's pen is either.
  const fitsBoth = [true, false].every(isDark => hwDisplayColor(c, isDark) === c)
  // A colour that is shown alike in light and dark is kept. Any other follows the page's text
  // colour.
  const color = fitsBoth ? c : 'currentColor'
  // With `p`, the stroke can become a ribbon, an outline that is filled. Without a ribbon it is a
  // line of the even width `w`.
  const ribbon = p && handwrittenRibbonPath(s, p)
  return ribbon
    ? element('path', { d: ribbon, fill: color })
    : element('path', { d: handwrittenStrokePath(s), fill: 'none', stroke: color, strokeWidth: w })
}

/**
 * Later elements cover earlier ones in SVG, so the ink lies over the stickers. Pages are counted
 * from 0 but read out from 1.
 */
const writtenPage = ({ strokes, stickers = [] }: HandwrittenPage, ratio: number, page: number) =>
  element(
    'svg',
    {
      viewBox: `0 0 ${HW_PAGE_W} ${HW_PAGE_W * ratio}`,
      role: 'img',
      'aria-label': `손글씨 편지 ${page + 1}쪽`,
      ...ROUND,
    },
    ...stickers.map((it, i) => sticker(it, `sticker-${page}-${i}`)),
    ...strokes.map(stroke),
  )

/** A text whose web addresses can be followed. */
const linked = (text: string) =>
  text.split(/(\s+)/).map(part => (isUrlWord(part) ? html`<a href="${part}">${part}</a>` : html`${part}`))

function words(body: string) {
  const pages = isHandwrittenBody(body) && decodeHandwritten(body)
  // A body that only looks like handwriting and can't be decoded is shown as text.
  if (!pages) return html`<div class="text">${linked(body)}</div>`
  return html`<div class="written">${trimHandwritten(pages).pages.map((page, i) => writtenPage(page, pages.r, i))}</div>`
}

function signatureOf(signature: Signature) {
  // The signature is fitted into 150 by 44, but `viewBox` keeps its own measures, so the paths
  // need no change.
  const { width, height, evenWidth, paths } = fitSignature(signature, { height: 44, maxWidth: 150 }, 2)
  const even = { fill: 'none', stroke: 'currentColor', strokeWidth: evenWidth }
  const look = {
    width,
    height,
    viewBox: `0 0 ${signature.w} ${signature.h}`,
    role: 'img',
    'aria-label': '서명',
    ...ROUND,
  }
  // Paths that are outlines are filled; the others are drawn as lines of one width.
  return element(
    'svg',
    look,
    ...paths.map(({ d, isOutline }) => element('path', { d, ...(isOutline ? { fill: 'currentColor' } : even) })),
  )
}

/**
 * The zone is given, so the day doesn't depend on where the server runs.
 */
const dayOf = (moment: string) =>
  new Intl.DateTimeFormat('ko-KR', { dateStyle: 'long', timeZone: KOREA_ZONE }).format(new Date(moment))

function postmark(moment: string) {
  // The parts stay text, so 8 March is stamped as 03.08, with its zeros.
  const [, year, month, day] = /^(\d+)-(\d+)-(\d+)/.exec(kstDateOf(new Date(moment))) ?? []
  return html`
    <svg class="postmark" viewBox="0 0 252 120" aria-hidden="true">
      <path id="arc" d="M27 60A33 33 0 0 1 93 60" fill="none"/>
      <g fill="none" stroke="currentColor">
        <circle cx="60" cy="60" r="54" stroke-width="2.6" stroke-dasharray="${POSTMARK_RING_DASHES}"/>
        <circle cx="60" cy="60" r="47"/>
        <path d="M38 63H82"/>
        <path d="${POSTMARK_WAVES}" stroke-width="2" stroke-linecap="round"/>
      </g>
      <g fill="currentColor" text-anchor="middle">
        <text font-size="11" letter-spacing="1.6"><textPath href="#arc" startOffset="50%">${POST_OFFICE}</textPath></text>
        <text x="60" y="58" font-size="11">${year}</text>
        <text x="60" y="78" font-size="18">${month}.${day}</text>
      </g>
    </svg>`
}

/**
 * The stamp bears the day of arrival, and the line below it the day of writing. If that is
 * unknown, both show the arrival.
 */
const signOff = ({ writtenAt, arrivedAt, senderName, isByService }: LinkLetterData, { signature }: LetterLook) =>
  html`<footer class="sign">${postmark(arrivedAt)}<p>${dayOf(writtenAt ?? arrivedAt)}에<br>${isByService ? SERVICE_SIGN : withNimGa(senderName)}</p>${signature ? signatureOf(signature) : null}</footer>`

/**
 * The second part of the path is the round hole, which stays open because the pin is filled with
 * the `evenodd` rule.
 */
const PIN = 'M12 2a7 7 0 0 0-7 7c0 5 7 13 7 13s7-8 7-13a7 7 0 0 0-7-7Zm0 4.6a2.4 2.4 0 1 1 0 4.8 2.4 2.4 0 0 1 0-4.8Z'

function postcard(letter: LinkLetterData, look: LetterLook, front: Picture, place: string) {
  // Without a known filter there is neither `css` nor a layer, and the picture is shown as it is.
  const { css, layers = [] } = postcardFilterOf(look.postcard?.filter) ?? {}
  const tints = layers.map(
    ([mode, color, opacity]) =>
      html`<i style="mix-blend-mode: ${mode}; background: ${color}; opacity: ${opacity}"></i>`,
  )
  return html`
    <article class="postcard">
      <div class="front">
        <div style="${css ? `filter: ${css}` : ''}">${media(front, true)}</div>${tints}
        <span class="place">${element('svg', { viewBox: '0 0 24 24', width: 15 }, element('path', { d: PIN, fill: 'currentColor', fillRule: 'evenodd' }))}${place}</span>
      </div>
      <div class="inside">${words(letter.body)}${signOff(letter, look)}</div>
    </article>`
}

/**
 * An `art` that leads to no drawing falls back to the label and line of the event, as a card
 * without one does.
 */
function cover({ event, bg, art }: CardSpec) {
  const look = cardEventView(event, bg)
  const drawing = art && artFor(art)
  return html`
    <div class="cover" style="background: ${look.bg}; color: ${look.fg}" role="img" aria-label="${look.label} 카드">
      ${drawing ? artSvg(drawing) : html`<b>${look.label}</b><span>${look.line}</span>`}
    </div>`
}

const ENVELOPE = html`
  <svg class="envelope" viewBox="0 0 240 160" aria-hidden="true">
    <rect class="back" x="1" y="1" width="238" height="158" rx="10"/>
    <path class="fold" d="M4 156 L98 82 M236 156 L142 82"/>
    <path class="flap" d="M3 7 L111 92 Q120 99 129 92 L237 7 Q234 1 228 1 H12 Q6 1 3 7Z"/>
    <circle class="wax" cx="120" cy="92" r="24"/>
    <circle class="ring" cx="120" cy="92" r="18"/>
    <path class="lock" d="M112 90h16v12h-16zM115 90v-4a5 5 0 0 1 10 0v4"/>
  </svg>`

/** All of a letter that a page can show. A sealed one keeps its seal. */
export function letterFace(letter: LinkLetterData, look: LetterLook): Html {
  // This comes before anything else is read: of a sealed letter just the sender's name goes into
  // the page, never its title, body or pictures.
  if (isSealed(letter)) {
    const told = letter.isLeftBehind
      ? html`
        <h1>봉인된 편지입니다</h1>
        <p>${nim(letter.senderName)}께서 남기신 봉인 코드를<br>벨루 앱에 넣으시면 열립니다</p>`
      : html`
        <h1>봉인된 편지예요</h1>
        <p>${withNimGa(letter.senderName)} 알려 준 봉인 코드를<br>벨루 앱에 넣으면 열려요</p>`
    return html`<article class="sealed">${ENVELOPE}${told}</article>`
  }
  // A postcard needs both a place and a picture. If one is missing, the letter goes on as a card
  // or a sheet. A postcard shows its first picture alone, and no title.
  const [front] = look.pictures
  if (look.postcard?.place && front) return postcard(letter, look, front, look.postcard.place)

  // A title of mere spaces becomes empty, and then no heading is written.
  const title = typedTitle(letter.title).trim()
  const content = html`
    ${title && html`<h1>${title}</h1>`}
    ${words(letter.body)}${photos(look.pictures)}${signOff(letter, look)}`
  // A card wins over the paper, which is not looked at in this case.
  if (look.card) return html`<article class="card">${cover(look.card)}<div class="inside">${content}</div></article>`

  const { id, base = '#FFFFFF', radius = 16, bleedLeft } = paperInfo(look.paper)
  const style = [
    `--sheet: ${base}; --dark-sheet: ${id === 'plain' ? 'var(--card)' : dc(base, 'dark')}`,
    `border-radius: ${radius}px; margin-top: ${paperTopGap(id)}px; --title-gap: ${paperTitleGap(id)}px`,
  ].join('; ')
  // Asks for the paper again, because `base` above has been given white as its default and no
  // longer tells whether the paper has a colour of its own.
  const isDrawn = paperInfo(id).base === undefined
  return html`
    <article class="sheet ${isDrawn ? 'drawn' : ''} ${bleedLeft ? 'bound' : ''}" style="${style}" data-paper="${id}" data-seed="${look.seed}" data-overhang="${OVERHANGS[id] ?? 0}">
      ${content}
    </article>`
}

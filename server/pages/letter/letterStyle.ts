import { html } from '@/server/core/pages/html'

export const LETTER_STYLE = html`<style>
  header { padding-top: 2.25rem; } .face { width: 4rem; height: 4rem; border-radius: 50%; object-fit: cover; background: var(--second); }
  main { max-width: none; padding: 1rem max(1.25rem, 50% - 15.75rem) 4rem; overflow-x: clip; }
  .lead { margin-bottom: 1.75rem; color: var(--ink); font-size: 1.125rem; font-weight: 600; }
  article { position: relative; } article h1, article .text, .sign, .cover { font-family: Letter, 'Nanum Myeongjo', AppleMyungjo, 'Noto Serif KR', serif; }
  h1 { font-size: 1.7rem; font-weight: 400; letter-spacing: -.04em; } .text { font-size: 1.2rem; line-height: 1.7; letter-spacing: -.03em; color: var(--written); } .text a { color: inherit; text-underline-offset: .2em; }
  .sign { position: relative; margin-top: 3.5rem; font-size: 1rem; color: var(--written); } .sign p { margin: 0; } .sign > svg:not(.postmark) { margin-top: .75rem; color: var(--pen); }
  .postmark { position: absolute; left: -.5rem; top: -2.25rem; width: 10rem; rotate: -9deg; color: var(--stamp); font-family: sans-serif; font-weight: 600; }
  h1 + .text, .sign { border-color: var(--hair); }
  .photos { display: grid; grid-template-columns: 1fr 1fr; gap: .375rem; margin-top: 2.25rem; }
  .photos > :first-child:nth-last-child(odd) { grid-column: 1 / -1; } .photos > :not(:first-child:nth-last-child(odd)) { aspect-ratio: 1; }
  .photos a, .photos img, .photos video { display: block; width: 100%; border-radius: .5rem; } .photos img { height: auto; } .photos video { background: #000; }
  .photos > :not(:first-child:nth-last-child(odd)), .photos > :not(:first-child:nth-last-child(odd)) img { height: 100%; object-fit: cover; }
  .written { display: grid; gap: .875rem; color: var(--pen); } .written svg { display: block; width: 100%; overflow: visible; } h1 + .written { margin-top: 1rem; }

  .sheet, .inside { display: flex; flex-direction: column; } .sheet { min-height: 17rem; } .inside { min-height: 11rem; } .text, .written { flex-grow: 1; }
  .sheet { isolation: isolate; padding: calc(2rem + var(--title-gap)) 1.25rem 1.625rem; background: var(--sheet); }
  .sheet.bound { margin-left: -1.25rem; padding-left: 2.5rem; } .sheet.laid.drawn { background: none; box-shadow: none; }
  .art { position: absolute; z-index: -1; max-width: none; pointer-events: none; border-radius: inherit; }

  .postcard, .card { padding: 0; overflow: hidden; border-radius: .25rem; } .card { border-radius: 1rem; } .inside { padding: 1.75rem 1.25rem 1.625rem; }
  .front { position: relative; isolation: isolate; aspect-ratio: 1; background: var(--second); } .front > div, .front > i { position: absolute; inset: 0; } .front i { pointer-events: none; }
  .front img, .front video { display: block; width: 100%; height: 100%; object-fit: cover; }
  .place { position: absolute; top: .75rem; left: .75rem; display: flex; align-items: center; gap: .25rem; max-width: 80%; padding: .375rem .75rem .375rem .5rem;
    border-radius: 1rem; background: #0008; color: #fff; font-size: .875rem; font-weight: 600; } .place svg { flex: none; }
  .cover { display: flex; flex-direction: column; align-items: center; justify-content: center; gap: .75rem; aspect-ratio: 1; text-align: center; }
  .cover svg { width: 94%; } .cover b { font-size: 2.25rem; font-weight: 400; } .cover span { padding: 0 2rem; font-size: 1.125rem; }

  .sealed { padding: 2.75rem 1.5rem 2.5rem; text-align: center; } .sealed h1 { margin-top: 1.75rem; } .sealed p { margin: .75rem 0 0; line-height: 1.6; color: var(--soft); }
  .envelope { width: min(15rem, 80%); } .back { fill: var(--paper); } .flap { fill: var(--flap); } .back, .flap, .fold { stroke: var(--fold); stroke-width: 1.5; } .fold { fill: none; }
  .wax { fill: #b8433f; } .ring { fill: none; stroke: #fff; stroke-opacity: .35; stroke-width: 1.5; } .lock { fill: none; stroke: #fff; stroke-width: 2.2; stroke-linejoin: round; }

  .note { margin-top: 2.25rem; font-size: 1rem; } .sound { color: var(--ink); font-weight: 600; } .sound + .note { margin-top: .75rem; } .brand { display: flex; align-items: center; justify-content: center; gap: .375rem; margin-top: 2rem; color: var(--quiet); font-size: .9rem; font-weight: 600; }
  :root { --hair: #0d0b0924; --stamp: #3e4c6b9e; --written: #494e55; --pen: #1a1d21; --paper: #fbf7ee; --flap: #f5eedf; --fold: #dccfb4; }
  @media (prefers-color-scheme: dark) {
    :root { --hair: #ffffff2e; --stamp: #b9c7e6cc; --written: #cdd0d5; --pen: #f4f5f7; --paper: #4a463d; --flap: #565146; --fold: #6f6858; } .sheet { background: var(--dark-sheet); }
  }
  @media (min-width: 600px) { .sheet, .inside { padding-inline: 2.25rem; } .sheet.bound { padding-left: 3.5rem; } }
  @media (prefers-reduced-motion: no-preference) {
    article { animation: arrive .7s cubic-bezier(.2, .7, .2, 1) both; } @keyframes arrive { from { opacity: 0; transform: translateY(1.25rem); } }
  }
</style>`

/** Lays the art under a sheet once its size is known. Without it the letter lies on a plain one. */
export const LAY_PAPER = `
  const sheet = document.querySelector('.sheet')
  const dark = matchMedia('(prefers-color-scheme: dark)')
  let laid = ''
  async function lay() {
    const { paper, seed, overhang } = sheet.dataset
    const [width, height] = [sheet.offsetWidth, sheet.offsetHeight]
    const src = '/api/paper/' + paper + '?' + new URLSearchParams({ seed, width, height, mode: dark.matches ? 'dark' : 'light' })
    if (src === laid) return
    laid = src
    const art = new Image(width + 2 * overhang, height + 2 * overhang)
    art.src = src
    art.alt = ''
    art.className = 'art'
    art.style.left = art.style.top = -overhang + 'px'
    await art.decode()
    if (src !== laid) return
    sheet.querySelector('.art')?.remove()
    sheet.prepend(art)
    sheet.classList.add('laid')
  }
  new ResizeObserver(lay).observe(sheet)
  dark.onchange = lay
`

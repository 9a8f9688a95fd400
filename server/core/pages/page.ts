/*
 * Builds the web pages that the server sends to a browser: one frame with inline styles around a
 * content that the caller supplies, and the headers that limit what the page may load and who may
 * keep it. `sendPage` does all of this, and `sendMissing` goes through it with status 404. The
 * frame shows the picture that `bottlePicture` serves, so that route has to be set up for the icon
 * to appear. Texts are escaped by `html` on their way in; only `Html` pieces go in as they are.
 */
import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { FastifyReply } from 'fastify'
import { BRAND_NAME } from '@/domain/serviceSender'
import { UNFRAMED } from '@/server/core/requests/http'
import type { Service } from '@/server/service'
import { Html, html } from './html'

/** The app's own icon, which stands above every page. */
export function bottlePicture({ http }: Service) {
  // Read once, when the route is set up, and then served from memory. The path counts three
  // folders up from this one, so moving the file breaks it, and a missing picture throws here
  // rather than at a request.
  const png = readFileSync(join(__dirname, '../../../assets/images/app/app-icon-favicon.png'))
  // The pages ask for this under "/api/bottle.png". Caches may keep it for 86400 seconds, so a new
  // icon can take a day to show.
  http.open.get('/bottle.png', {}, ({ reply }) =>
    reply.type('image/png').header('Cache-Control', 'public, max-age=86400').send(png),
  )
}

// The colours are those of the app's themes.
const STYLE = html`
  :root { color-scheme: light dark; --page: #eff2f6; --card: #fff; --ink: #1a1d21; --soft: #54585f; --quiet: #676c74; --line: #e2e6eb;
    --second: #dfe3e9; --problem: #b3261e; --shadow: 0 8px 20px #0d0b090f; font-family: 'Pretendard', 'Apple SD Gothic Neo', 'Noto Sans KR', sans-serif; }
  body { margin: 0; background: var(--page); color: var(--ink); -webkit-text-size-adjust: 100%; }
  main { max-width: 34rem; margin: 0 auto; padding: 1.75rem 1.25rem 4rem; }
  header { display: flex; flex-direction: column; align-items: center; gap: .125rem; padding-top: 2.5rem; font-weight: 700; }
  article { background: var(--card); border-radius: 1.25rem; padding: 2.25rem 1.5rem 1.75rem; box-shadow: var(--shadow); }
  h1 { margin: 0; font-size: 1.6rem; line-height: 1.4; word-break: keep-all; overflow-wrap: anywhere; text-wrap: balance; }
  h2 { margin: 2.25rem 0 .5rem; font-size: 1.1rem; }
  h1 + .text { margin-top: 1.25rem; padding-top: 1.5rem; border-top: 1px solid var(--line); }
  .text { font-size: 1.125rem; line-height: 1.8; white-space: pre-wrap; word-break: keep-all; overflow-wrap: anywhere; text-wrap: pretty; }
  .sign { margin: 3rem 0 0; padding-top: .75rem; border-top: 1px solid var(--line); text-align: right; line-height: 1.5; }
  .lead, .note { margin: 0; text-align: center; color: var(--quiet); line-height: 1.6; word-break: keep-all; text-wrap: balance; }
  .lead { margin-bottom: 1.5rem; } .note { margin-top: 2rem; font-size: .95rem; } .note a { color: inherit; }
  .button { display: block; margin-top: 1.25rem; padding: 1.125rem; border-radius: 1rem; background: var(--ink); color: var(--card);
    font-size: 1.125rem; font-weight: 600; text-align: center; text-decoration: none; }
  button.button { width: 100%; border: 0; font-family: inherit; cursor: pointer; }
  .button.quiet { margin-top: .75rem; background: var(--second); color: inherit; }
  .button.apart { margin-top: 12rem; } /* not under the finger that has just pressed what it takes back */
  h1.above { margin-bottom: 1rem; text-align: center; }
  article + article, .button + article { margin-top: 1.25rem; } article > h2:first-child { margin-top: -.5rem; overflow-wrap: anywhere; }
  small { color: var(--quiet); font-size: .9rem; line-height: 1.5; word-break: keep-all; overflow-wrap: anywhere; }
  .rows { margin: 0 0 -.75rem; padding: 0; list-style: none; } .rows:first-child { margin-top: -1.25rem; }
  .rows li { display: flex; align-items: center; gap: .75rem; padding: 1rem 0; } .rows li + li { border-top: 1px solid var(--line); }
  .rows div { display: grid; flex: 1; gap: .25rem; overflow-wrap: anywhere; } .rows span { color: var(--soft); line-height: 1.5; white-space: pre-wrap; }
  .rows a { padding: .75rem 1rem; border-radius: .75rem; background: var(--page); color: inherit; font-weight: 600; text-decoration: none; }
  .field, .check { display: flex; gap: .625rem; margin-top: .75rem; padding: 1.25rem 1.5rem; border-radius: 1.25rem; background: var(--card); word-break: keep-all; }
  .field { flex-direction: column; } .field input { max-width: 100%; font: inherit; }
  .field ::file-selector-button { margin-right: .75rem; padding: .625rem 1rem; border: 0; border-radius: .75rem; background: var(--page); color: inherit; font: inherit; font-weight: 600; }
  .check { align-items: center; font-weight: 600; } .check input { flex: none; width: 1.375rem; height: 1.375rem; margin: 0; accent-color: var(--ink); }
  .problem { margin: 1.25rem .5rem 0; color: var(--problem); font-weight: 600; line-height: 1.5; word-break: keep-all; }
  @media (prefers-color-scheme: dark) {
    :root { --page: #111214; --card: #282a2e; --ink: #e8eaed; --soft: #b4b7bd; --quiet: #a5a8ae; --line: #3a3d43; --second: #3a3d43;
      --problem: #ff7b82; --shadow: none; }
    header { gap: .5rem; } /* the bottle stands on a light tile here */
  }
`

/**
 * The empty `alt` keeps screen readers from announcing a picture whose name follows as text.
 */
const BRAND = html`<img src="/api/bottle.png" width="56" height="56" alt="">${BRAND_NAME}`

/**
 * Whatever isn't listed falls under "default-src 'none'" and is blocked by the browser, so a page
 * that needs another kind of source needs an entry here. The styles stand inline in the page,
 * hence 'unsafe-inline' for them. Scripts have no entry: `sendPage` adds one for the single script
 * a page may have.
 */
const ALLOWED = [
  "default-src 'none'",
  "style-src 'unsafe-inline'",
  "img-src 'self'",
  "media-src 'self'",
  'font-src data:',
  UNFRAMED,
]
/**
 * The browser hashes the exact text between the script tags and runs it only if the result
 * matches. One added space or line break in the page, but not here, would stop the script.
 */
const hashOf = (script: string) => `sha256-${createHash('sha256').update(script).digest('base64')}`

type Extras = {
  head?: Html
  /** The only one that the browser runs on this page. */
  script?: string
  /** In place of the app's icon and name. */
  top?: Html
}

/** A page for people who don't have the app. What lies behind a link is for its holder alone, not for search engines. */
export const sendPage = (
  reply: FastifyReply,
  title: string,
  content: Html,
  { head, script = '', top = BRAND }: Extras = {},
) => {
  // `STYLE` and the script go in unescaped, because browsers decode no entities inside those
  // elements. A script must therefore not contain its own closing tag, nor text from users. Left
  // out, `head` and `script` come to an empty string.
  const page = html`<!doctype html>
<html lang="ko">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="icon" href="/api/bottle.png">
<style>${STYLE}</style>
${head}
</head>
<body>
<header>${top}</header>
<main>${content}</main>
${script && html`<script>${new Html(script)}</script>`}
</body>
</html>`.text
  // Without a script the empty entry is filtered out, and the policy ends with `UNFRAMED`; with
  // one, "script-src" and its hash follow. "no-store" keeps copies of a personal page out of
  // caches. No status is set here, so one that the caller has set on the reply stays.
  return (
    reply
      .type('text/html; charset=utf-8')
      .header(
        'Content-Security-Policy',
        [...ALLOWED, script && `script-src '${hashOf(script)}'`].filter(Boolean).join('; '),
      )
      .header('X-Robots-Tag', 'noindex')
      .header('Cache-Control', 'no-store')
      // With "no-referrer" a browser would post the page's own forms from the origin "null", which is refused.
      .header('Referrer-Policy', 'same-origin')
      .send(page)
  )
}

/**
 * `title` serves as both the page's title and its heading, and it is escaped along with `text`, so
 * neither can carry markup. The default text is for somebody who followed an address from a
 * message; pass another where that doesn't fit.
 */
export const sendMissing = (
  reply: FastifyReply,
  title: string,
  text = '받은 문자나 메일에서 주소를 다시 눌러 주세요. 그래도 이 글이 보이면 더는 열 수 없는 주소예요.',
) => sendPage(reply.code(404), title, html`<article><h1>${title}</h1><div class="text">${text}</div></article>`)

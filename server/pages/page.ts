import type { FastifyReply } from 'fastify'
import { type Html, html } from './html'

const STYLE = html`
  :root { color-scheme: light; font-family: 'Pretendard', 'Apple SD Gothic Neo', 'Noto Sans KR', sans-serif; }
  body { margin: 0; background: #f6f3ee; color: #2c2621; -webkit-text-size-adjust: 100%; }
  main { max-width: 34rem; margin: 0 auto; padding: 3rem 1.25rem 4rem; }
  article { background: #fffdf9; border-radius: 1.25rem; padding: 2.25rem 1.5rem 1.75rem; box-shadow: 0 8px 24px #0d0b0912; }
  h1 { margin: 0; font-size: 1.6rem; line-height: 1.4; word-break: keep-all; overflow-wrap: anywhere; text-wrap: balance; }
  h2 { margin: 2.25rem 0 .5rem; font-size: 1.1rem; }
  h1 + .text { margin-top: 1.25rem; padding-top: 1.5rem; border-top: 1px solid #ece6dd; }
  .text { font-size: 1.125rem; line-height: 1.8; white-space: pre-wrap; word-break: keep-all; overflow-wrap: anywhere; }
  .sign { margin: 3rem 0 0; padding-top: .75rem; border-top: 1px solid #ece6dd; text-align: right; line-height: 1.5; }
  .lead, .note { margin: 0; text-align: center; color: #6d645a; line-height: 1.6; word-break: keep-all; }
  .lead { margin-bottom: 1.5rem; } .note { margin-top: 2rem; font-size: .95rem; } .note a { color: inherit; }
  .button { display: block; margin: 1.25rem auto 0; width: fit-content; padding: .9rem 1.75rem; border-radius: 2rem;
    background: #5f7a61; color: #fff; font-weight: 600; text-decoration: none; }
`

/** A page for people who don't have the app. What lies behind a link is for its holder alone, not for search engines. */
export const sendPage = (reply: FastifyReply, title: string, content: Html) =>
  reply
    .type('text/html; charset=utf-8')
    .header('Content-Security-Policy', "default-src 'none'; style-src 'unsafe-inline'; img-src 'self'")
    .header('X-Robots-Tag', 'noindex')
    .header('Referrer-Policy', 'no-referrer')
    .send(
      html`<!doctype html>
<html lang="ko">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${STYLE}</style>
</head>
<body><main>${content}</main></body>
</html>`.text,
    )

export const sendMissing = (reply: FastifyReply, title: string) =>
  sendPage(reply.code(404), title, html`<article><h1>${title}</h1></article>`)

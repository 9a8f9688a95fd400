import { oneLine } from '@/domain/oneLine'
import { casualStem } from '@/domain/people/names'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'

// The detail of an entry is free text, in which the server puts a letter's title or a game's word in single quotes.

const DEMO_MARK = /\s*\(데모\s*·\s*결제 없음\)/
const TRAILING_AMOUNT = /\s*\(\d[\d,]*\s*(ml|P)\)\s*$/i

/** From the first quote to the last, since a title may hold quotes itself. */
export const betweenQuotes = (detail: string) => /'([\s\S]*)'/.exec(detail)?.[1]

export function extractTitle(detail: string | undefined, label: string) {
  const text = (detail ?? '').replace(DEMO_MARK, '')
  const quoted = betweenQuotes(text)
  const title = (quoted ?? text).replace(TRAILING_AMOUNT, '')
  return (quoted === undefined ? title.replace(/[ \t]+/g, ' ').trim() : oneLine(title)) || label
}

/** Reads '봄 편지' 외 2통 · 11일 보관 · 보낼 편지 3통. */
export function parseStorageDetail(detail = '') {
  const [, title, tail = '', note] = /^'([\s\S]+)'( 외 \d+통)? · ([^·]+) · 보낼 편지 \d+통$/.exec(detail) ?? []
  return title && note ? { title: oneLine(title), tail, note } : undefined
}

export function memoTitle({ detail = '' }: PointTransaction, person?: Parameters<typeof casualStem>[0]) {
  const who = person ?? /^(.+?)에 대한 한 줄/.exec(detail)?.[1]
  return `${who ? `${casualStem(who)}에 대한\n` : ''}한 줄 메모를 남겼어요`
}

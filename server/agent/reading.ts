/*
 * Finds one letter that was sent to or received from someone and answers with its opening words.
 * quoteLetter stops at the user's setting before a letter is looked up, then goes to lastSent or
 * lastReceived. Both give the same Found shape, so one check and one wording serve either way. A
 * letter that fails isReadable is still named and linked, but none of its text is shown.
 */
import { ownLetterPath } from '@/domain/app/screenPaths'
import { isAfterlifeMode } from '@/domain/delivery/modes'
import { oneLine } from '@/domain/oneLine'
import { withCasualEge } from '@/domain/people/names'
import type { MyActionTarget } from '@/domain/records/home/myAction'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { isSealedBody } from '@/formats/sealedBody'
import type { Db } from '@/server/core/database/db'
import type { LetterRow } from '@/server/letters/letters'
import type { ReceivedRow } from '@/server/letters/reading/received'
import { VISIBLE } from '@/server/people/hidden'
import type { Known } from './known'
import { link, mailbox, marked, type Someone, say, screen } from './speech'

const QUOTE_LENGTH = 200

/**
 * mode is the share reason of a received letter and the delivery mode of a sent one; isReadable
 * tests both alike.
 */
type Found = { body: string; mode?: string | null; whose: string; open: MyActionTarget }

function lastReceived(db: Db, known: Known, from?: Someone): Found | undefined {
  // Without a name, the first arrived letter is taken. One with no sender counts as 'self' if it
  // came from the user's own account, and otherwise matches nobody who is asked for.
  const letter = known
    .arrived()
    .find(({ sender, fromUserId }) => !from || (sender?.id ?? (fromUserId === known.user.id && 'self')) === from.id)
  const row = letter && db.one<ReceivedRow>('select * from received where id = ?', letter.id)
  if (!row) return
  return {
    body: row.data.body,
    mode: row.data.shareReason,
    whose: letter.name,
    open: { type: 'receivedLetter', id: row.id },
  }
}

function lastSent(db: Db, known: Known, to?: Someone): Found | undefined {
  // The recipient is sought as raw text within the JSON, so this relies on ids being stored as
  // "id":"…" without a space. The closing false fills the placeholder that VISIBLE brings along.
  const row = db.one<LetterRow>(
    `select * from letters where userId = ? and status = 'sent' and instr(data, ?) and ${VISIBLE} order by sentAt desc`,
    known.user.id,
    to ? `"id":"${to.id}"` : '"id"',
    false,
  )
  if (!row) return
  const whose = to ? `${withCasualEge(to)} 보낸 편지` : '마지막으로 보낸 편지'
  return { body: row.data.body, mode: row.data.deliveryMode, whose, open: screen(ownLetterPath(row.id)) }
}

const isReadable = ({ body, mode }: Found) =>
  !isSealedBody(body) && !isHandwrittenBody(body) && !isAfterlifeMode(mode) && !!body.trim()

/** The only place where the agent reads a letter: the last one to or from someone, when it is allowed and asked to. */
export function quoteLetter(db: Db, known: Known, way: 'sent' | 'received', someone?: Someone) {
  if (!known.user.data.agentReadsLetters) {
    return say([
      '지금은 편지 내용을 읽지 않아요. 설정에서 ‘뎁이 편지 읽기’를 켜 두시면, 물어보실 때만 읽고 답할게요.',
      link('설정 열기', screen('/settings/general')),
      link('편지함 열기', mailbox(way)),
    ])
  }
  const letter = (way === 'sent' ? lastSent : lastReceived)(db, known, someone)
  if (!letter) return say(['읽어 드릴 편지를 찾지 못했어요.'])
  const whose = marked(letter.whose, letter.open)
  if (!isReadable(letter))
    return say([whose, '는 뎁이 읽지 않는 편지예요. 직접 열어 보세요.', link('편지 열기', letter.open)])

  // Spreading splits by code point, so the cut can't halve a surrogate pair, as in many emoji. A
  // text of 200 is quoted whole, and one of 201 loses its last and gains "…".
  const letters = [...oneLine(letter.body)]
  const quote = letters.slice(0, QUOTE_LENGTH).join('') + (letters.length > QUOTE_LENGTH ? '…' : '')
  // Of the replies here, this one alone carries a letter's text, so it alone is flagged ephemeral.
  return say([whose, `에는 이렇게 적혀 있어요.\n\n“${quote}”`, link('편지 열기', letter.open)], { ephemeral: true })
}

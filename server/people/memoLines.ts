import type { MemoLine } from '@/domain/records/people/memo'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'

// A question a day makes thousands of lines in a life, and somebody's notes hold twenty. The others are kept here.

const KIND = 'memoLine'
const LINES_A_PAGE = 30
/** Those about one person or own self lie together: in their keys a slash follows its id, and "0" follows the slash. */
const ABOUT = `userId = ?1 and kind = '${KIND}' and key >= ?2 || '/' and key < ?2 || '0'`

export function keepLine({ items, clock }: Service, userId: string, recipientId: string, text: string) {
  const line: MemoLine = { id: newId(), text, createdAt: clock.iso() }
  items.put(userId, KIND, `${recipientId}/${line.id}`, line)
}

/** A page of lines, newest first, and before when there are more. Those of one moment lie on one page. */
export function linesAbout({ db }: Service, userId: string, recipientId: string, before: string) {
  const memos = db
    .all<{ data: MemoLine }>(
      `select data from items where ${ABOUT} and at < ?3 and at >= (
          select min(at) from (select at from items where ${ABOUT} and at < ?3 order by at desc limit ${LINES_A_PAGE}))
        order by at desc`,
      userId,
      recipientId,
      before,
    )
    .map(({ data }) => data)
  return { memos, next: memos.length >= LINES_A_PAGE ? memos.at(-1)?.createdAt : null }
}

export const removeLine = ({ items }: Service, userId: string, recipientId: string, lineId = '') =>
  items.remove(userId, KIND, `${recipientId}/${lineId}`)

export const removeLinesAbout = ({ db }: Service, userId: string, recipientId: string) =>
  db.run(`delete from items where ${ABOUT}`, userId, recipientId)

import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { newId } from '@/server/core/tokens/ids'
import { letterById, putLetter } from '@/server/letters/letters'
import type { TestService } from '@/server/testing'
import { type Member, save } from '@/server/testMembers'

const BODY = '오늘은 비가 왔어요. 창밖을 보다가 네 생각이 났어. '.repeat(8)

/** A data folder on disk, where a write costs what it really does. It is gone afterwards. */
export function inNewFolder(work: (folder: string) => Promise<void>) {
  const folder = mkdtempSync(join(tmpdir(), 'velu-bench-'))
  return work(folder).finally(() => rmSync(folder, { recursive: true, force: true }))
}

/** Saves one letter as the app does, and copies it in the database: thousands of calls would take minutes. */
export async function saveMany(
  { service: { db } }: TestService,
  writer: Member,
  count: number,
  recipients: { id: string }[],
  fields: object = {},
) {
  const { body } = await save(writer, recipients, { body: BODY, ...fields })
  const letter = letterById(db, body.message?.id)
  if (!letter) throw new Error(`The letter was refused: ${body.error}`)
  db.tx(() => {
    for (let copy = 1; copy < count; copy++) {
      const id = newId()
      putLetter(db, { ...letter, id, data: { ...letter.data, id } })
    }
  })
}

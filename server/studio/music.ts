/*
 * Takes orders for songs, composes them in a timed job and writes the result back to the letter.
 * An order charges the writer, marks the letter as pending and schedules the job, together in one
 * transaction. When the job is due, the tune is computed and stored outside a transaction, and a
 * second one then reads the letter again and saves the song, or restores the earlier one and
 * refunds. Whoever ends the job settles the money, so `dropMusic` and the tick can't both do so.
 */
import { z } from 'zod'
import type { MusicStyleName } from '@/data/music/musicGenres'
import type { MusicLetter } from '@/domain/records/letters/media'
import { musicEventOf, musicGenreOf } from '@/domain/studio/musicChips'
import { MUSIC_LETTER_COST_ML } from '@/domain/wallet/prices'
import { Refusal } from '@/server/core/requests/refusal'
import { dueJobs, endJob, type Job, openJobs, scheduleJob } from '@/server/core/time/jobs'
import {
  calledLetter,
  DELETED_TITLE,
  letterById,
  requireChangeable,
  type StoredLetter,
  songWords,
  textOf,
  titleOf,
} from '@/server/letters/letters'
import { calledMemorial } from '@/server/letters/reading/received'
import { storeMedia } from '@/server/media/store'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { type Made, noteMade } from './letterMedia'
import { MUSIC_STYLES } from './musicStyles'
import { tuneFor, waveOf, wavFile } from './tune'

const WORK_SECONDS = 8

const statusOf = (letter: Made): MusicLetter => ({
  status: letter.musicStatus ?? null,
  url: letter.musicUrl ?? null,
  title: letter.musicTitle ?? null,
  lyrics: letter.musicLyrics ?? null,
  mood: letter.musicMood ?? null,
  costMl: letter.musicStatus ? MUSIC_LETTER_COST_ML : 0,
  startedAt: letter.musicStartedAt ?? null,
  error: null,
})

/**
 * The title is handed in because the letter may be gone or renamed by the time the money goes
 * back. The amount is positive here and negative in the order.
 */
const refund = ({ ledger }: Service, { userId, subjectId: messageId }: Job<unknown>, title: string) =>
  ledger.book(userId, 'music_refund', MUSIC_LETTER_COST_ML, {
    label: '음악 편지 환불',
    detail: `'${title}'`,
    messageId,
  })

/**
 * Nulls instead of absent keys, because a key that is missing can't overwrite an old value when
 * fields are merged.
 */
const NO_MUSIC: Made = {
  musicStatus: null,
  musicUrl: null,
  musicTitle: null,
  musicLyrics: null,
  musicMood: null,
  musicWave: null,
  musicStartedAt: null,
}

/**
 * A new order sets just the status and the start, so the address of the earlier song is still on
 * the letter and shows that there is one. Title and lyrics are left out, as the caller adds them
 * from the present text.
 */
function finishedSongOf({ musicUrl, musicMood, musicWave }: Made): Made | undefined {
  return musicUrl ? { musicStatus: 'done', musicUrl, musicMood, musicWave } : undefined
}

/** Takes its song from a letter. One that is still being made is not paid for. */
export function dropMusic(service: Service, letter: StoredLetter) {
  if (!letter.musicStatus) return
  // A finished song has no open job, so it is removed without a refund. Ending the job also tells
  // a composition already under way that its result is no longer wanted.
  for (const job of openJobs(service, 'music', letter.id)) {
    endJob(service, job)
    refund(service, job, titleOf(letter))
  }
  noteMade(service, letter.id, 'musicStatus', NO_MUSIC)
}

/** Songs made from letters. Nobody sings here: a short tune is computed, and its title says that it is for practice. */
export function musicCalls(service: Service) {
  const { http, db, clock, ledger, settings, tick } = service
  const { messages, memorials } = ENDPOINTS

  http.get(messages.music(':id'), {}, call => statusOf(calledLetter(service, call).data))
  http.get(memorials.music(':id'), {}, call => statusOf(calledMemorial(service, call).data))

  // The permitted names come from the table of styles, so a style added there can be ordered at
  // once, and an unknown one such as polka is refused with the request.
  const styleName = z.enum(Object.keys(MUSIC_STYLES) as MusicStyleName[])
  const wishes = z.object({ genre: styleName.default('ballad'), events: z.array(styleName).max(10).default([]) })
  http.post(messages.music(':id'), { body: wishes }, call =>
    db.tx(() => {
      const { user, body } = call
      const row = calledLetter(service, call)
      const { id, data: letter } = row
      // Comes before the other checks, so that a repeated order is answered like the first and
      // costs nothing.
      if (letter.musicStatus === 'pending') return
      requireChangeable(service, user.id, row)
      if (!settings.read().features.musicLetter) throw new Refusal(409, 'not_available')
      if (!textOf(letter).trim()) throw new Refusal(422, 'unreadable')
      const details = { label: '음악 편지', detail: `'${titleOf(letter)}'`, messageId: id }
      ledger.book(user.id, 'music_letter', -MUSIC_LETTER_COST_ML, details)
      // The old address, mood and wave stay in place while the new song is pending.
      // `finishedSongOf` needs them if this one fails.
      noteMade(service, id, 'musicStatus', { musicStatus: 'pending', musicStartedAt: clock.iso() })
      // An event outranks the genre, and of several events the first one counts: jazz with
      // christmas gives christmas, and no wishes at all give ballad.
      const style = body.events[0] ?? body.genre
      scheduleJob(service, 'music', WORK_SECONDS, { userId: user.id, subjectId: id, data: { style } })
    }),
  )

  /** As with narrations, a title with 실패 in it fails. */
  const compose = async (userId: string, letter: StoredLetter, styleName: MusicStyleName): Promise<Made> => {
    if (letter.title.includes('실패')) return { musicStatus: 'failed' }
    const style = MUSIC_STYLES[styleName]
    const tune = tuneFor(textOf(letter).trim(), style)
    // Title and lyrics are missing on purpose. Storing the file takes time in which the letter may
    // change, so they are added afterwards from the newest text.
    return {
      musicStatus: 'done',
      musicUrl: (await storeMedia(service, userId, 'wav', wavFile(tune))).path,
      musicMood: { ...style.mood, genre: (musicGenreOf(styleName) ?? musicEventOf(styleName))?.label },
      musicWave: waveOf(tune),
    }
  }

  tick.every(async () => {
    for (const job of dueJobs<{ style: MusicStyleName }>(service, 'music')) {
      const { userId, subjectId: messageId, data } = job
      const letter = letterById(db, messageId)?.data
      // An error is logged and leaves `song` undefined, as does a letter that is gone. Both then
      // count as a failure and are refunded, and the loop goes on to the next job.
      const song = letter && (await compose(userId, letter, data.style).catch(console.error))
      db.tx(() => {
        // The letter may have been sealed while its song was composed, or changed.
        if (!endJob(service, job)) return
        // If the letter was deleted in the meantime, the earlier reading supplies the words.
        const present = letterById(db, messageId)?.data ?? letter
        const isDone = song?.musicStatus === 'done'
        // The song that a failed one was to replace is still there.
        const made: Made | undefined = isDone ? song : present && finishedSongOf(present)
        noteMade(
          service,
          messageId,
          'musicStatus',
          present && made ? { ...made, ...songWords(present) } : { musicStatus: 'failed' },
        )
        // Also when an older song was put back, since this order brought nothing new.
        if (!isDone) refund(service, job, present ? titleOf(present) : DELETED_TITLE)
      })
    }
  })
}

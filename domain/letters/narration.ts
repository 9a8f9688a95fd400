import { fnv1a } from '@/domain/math/seededRandom'
import { nim } from '@/domain/people/names'
import type { PortraitFields } from '@/domain/records/account/user'
import type { JobStatus, LetterExtras, NarrationStatus } from '@/domain/records/letters/media'
import type { Message } from '@/domain/records/letters/message'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { isSealedBody } from '@/formats/sealedBody'
import { nimWithin } from './narrationTitle'
import type { Sender } from './sender'

/** Handwriting, a sealed letter and a postcard from a place have no narration video. */
export const canBeReadAloud = ({ body, postcard }: Pick<Message, 'body' | 'postcard'>) =>
  !isHandwrittenBody(body) && !isSealedBody(body) && !postcard?.place

/** What a letter's own record says of its narration video. */
export const narrationOf = (letter: LetterExtras): NarrationStatus => ({
  status: letter.narrationStatus ?? null,
  videoUrl: letter.narrationVideoUrl,
  error: letter.narrationError,
  startedAt: letter.narrationStartedAt,
})

/** Stands for what is heard of a text: spaces, commas and emojis can change without a word becoming another. */
export const spokenWords = (text = '') => String(fnv1a(text.match(/\p{L}|\p{N}+/gu)?.join(' ') ?? ''))

/** The words that a letter's video goes with. One from before they were noted reads the letter as it is. */
export const wordsOfVideo = ({ narrationWords, body }: LetterExtras & { body?: string }) =>
  narrationWords ?? spokenWords(body)

/** Whether the letter has a video, or soon will, that reads words which have been changed since. */
export const isVideoOutdated = ({ narrationStatus, narrationWords, body }: LetterExtras & { body?: string }) =>
  (narrationStatus === 'pending' || narrationStatus === 'done') &&
  !!narrationWords &&
  narrationWords !== spokenWords(body)

/** Whether the latest video could not be made. Where one from before is still there, the job counts as done. */
export const hasFailed = ({ status, error }: NarrationStatus) => status === 'failed' || (status === 'done' && !!error)

type Job = { status: JobStatus | null; startedAt?: string | null }

/** Of two records of a letter, the one that knows more of a job: it has a later run, or the end of the same. */
export function fresherOf<Letter>(letter: Letter, other: Letter | undefined, jobOf: (letter: Letter) => Job) {
  if (!other) return letter
  const [known, heard] = [jobOf(letter), jobOf(other)]
  const [knownRun, heardRun] = [known.startedAt ?? '', heard.startedAt ?? '']
  return heardRun > knownRun || (heardRun === knownRun && known.status === 'pending' && heard.status) ? other : letter
}

/** The portrait that a new video of the letter would show, and whether it is newer than the one begun at `startedAt`. */
export function portraitFor(
  user: PortraitFields,
  { deliveryMode }: Pick<Message, 'deliveryMode'>,
  startedAt: string | null,
) {
  const mode = user.narrationPortraitMode
  const isWhileAlive = deliveryMode === 'live_share' || deliveryMode === 'scheduled_share'
  const isCasual = mode === 'casual' || (mode !== 'formal' && isWhileAlive)
  const url = isCasual ? user.portraitCasualUrl : user.portraitUrl
  const updatedAt = isCasual ? user.portraitCasualUpdatedAt : user.portraitFormalUpdatedAt
  return { url, isStale: !!url && Date.parse(updatedAt ?? '') > Date.parse(startedAt ?? '') }
}

/** The portrait that stands for the user's videos in general. */
export const usualPortrait = (user: PortraitFields | null) =>
  (user?.narrationPortraitMode === 'casual' && user.portraitCasualUrl) || user?.portraitUrl || user?.portraitCasualUrl

export const OWN_VOICE = '내 목소리예요'

/** Whose voice reads a received letter. */
export function receivedCaption({ kind, who }: Pick<Sender, 'kind' | 'who'>, isOwnVoice: boolean) {
  if (kind === 'service') return '벨루 안내 음성이에요'
  if (!isOwnVoice) return '벨루의 기본 목소리예요'
  return kind === 'reader' ? OWN_VOICE : `${nimWithin(who, 6) || '보낸 분'}의 목소리예요`
}

/** Invites the reader of a letter to have it read aloud. */
export function listenLabel({ kind, who }: Pick<Sender, 'kind' | 'who'>) {
  const owner = kind === 'reader' ? '내' : `${nim(who)}의`
  return `${kind === 'service' ? '벨루 안내 음성으로' : `${owner} 모습과 목소리로`}\n위 편지를 다시 들어보세요`
}

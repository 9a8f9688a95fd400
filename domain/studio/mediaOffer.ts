import { AUTO_GENRE } from '@/data/music/musicGenres'
import { NARRATION_PHOTO } from '@/domain/menuNames'
import type { SendKind } from '@/domain/records/letters/delivery'
import { NARRATION_MIN_ML } from '@/domain/wallet/prices'

/** What can be added to a letter as it leaves, and what that costs in ml. */
export type MediaOffer = {
  kind: SendKind
  /** The user's balance. */
  points: number
  /** Of a narration video. */
  cost: number
  /** 0 where no music letter is offered. */
  musicCost: number
  /** What the save costs in any case: postage or storage. */
  extraCost: number
  extraLabel: string
  extraNote?: string
  /** What goes on being charged after the save. */
  extraLater?: string
  musicExisting?: boolean
  narrationExisting?: 'pending' | 'done' | null
  /** Whether a finished video may be made again. */
  narrationRemake?: boolean
  /** Whether the video reads other words than the letter has: then it goes along only if the user wants it to. */
  isVideoOutdated?: boolean
  postcard?: boolean
  /** Whether the letter is handwritten. */
  hw?: boolean
  hasPortrait: boolean
  hasVoice: boolean
}

/** What the user has ticked. A song has a genre or an event, never both. */
export type MediaWish = {
  narrationOn: boolean
  /** An outdated video goes along as it is, and no new one is made. */
  keepsVideo?: boolean
  musicOn: boolean
  musicGenre: string
  musicEvents: string[]
}

/** What is really to be made, and whether an outdated video goes along. */
export type MediaChoice = { narration: boolean; music: boolean; keepsVideo?: boolean }

const ANY_SONG = { musicGenre: AUTO_GENRE, musicEvents: [] }

export const firstWish = (musicOn: boolean): MediaWish => ({ narrationOn: false, musicOn, ...ANY_SONG })
export const withNarrationToggled = (wish: MediaWish): MediaWish => ({
  ...wish,
  narrationOn: !wish.narrationOn,
  keepsVideo: false,
})
export const withVideoToggled = (wish: MediaWish): MediaWish => ({
  ...wish,
  narrationOn: false,
  keepsVideo: !wish.keepsVideo,
})
export const withMusicToggled = (wish: MediaWish): MediaWish => ({ ...wish, ...ANY_SONG, musicOn: !wish.musicOn })
export const withGenre = (wish: MediaWish, musicGenre: string): MediaWish => ({ ...wish, ...ANY_SONG, musicGenre })
export const withEventToggled = (wish: MediaWish, key: string): MediaWish => ({
  ...wish,
  ...ANY_SONG,
  musicEvents: wish.musicEvents.includes(key) ? [] : [key],
})

/** What the offer holds, whatever is ticked. Without choices it is a plain offer of the video. */
export function offered(offer: MediaOffer) {
  const { musicCost, narrationExisting, narrationRemake, isVideoOutdated, postcard, hw } = offer
  const canBeRead = !postcard && !hw
  const isRemake = canBeRead && Boolean(isVideoOutdated || (narrationExisting === 'done' && narrationRemake))
  const music = musicCost > 0
  return { narration: isRemake || (canBeRead && !narrationExisting), music, isRemake, hasChoices: music || isRemake }
}

/** What would be made and paid. */
export function mediaBill(offer: MediaOffer, { narrationOn, keepsVideo, musicOn }: MediaWish) {
  const can = offered(offer)
  const narration = can.narration && (narrationOn || !can.hasChoices)
  const music = can.music && musicOn
  const total = offer.extraCost + (narration ? offer.cost : 0) + (music ? offer.musicCost : 0)
  return { narration, music, keepsVideo, total, isEnough: offer.points >= total }
}

export type MediaBill = ReturnType<typeof mediaBill>

/** The lines over the choices: the question, what there is to know for it, and what the letter will cost later. */
export function mediaQuestion(offer: MediaOffer): [string, string] {
  const [question, note] = questionOf(offer)
  return [question, offer.extraLater ? `${note}\n${offer.extraLater}` : note]
}

function questionOf(offer: MediaOffer): [string, string] {
  const { kind, cost, extraCost, extraLabel, extraNote, musicExisting, narrationExisting, postcard, hw } = offer
  const { music, isRemake } = offered(offer)
  const ask = (what: string) => `${what}도 함께 ${kind === 'after' ? '남길까요' : '보낼까요'}?`
  const fee = extraCost > 0 && `${extraLabel} ${extraCost}ml`

  if (isRemake && offer.isVideoOutdated) {
    return ['낭독 영상이 지금 편지와 달라요', '고르지 않으면 영상 없이 전해져요']
  }
  if (isRemake) {
    const made = music && musicExisting ? '낭독 영상 · 음악 편지는' : '낭독 영상은'
    return [`${made} 이미 만들어 뒀어요`, '다시 만들면 새로 바뀌고 벨루가 사용돼요']
  }
  if (!music) {
    const note = extraNote ? `(${extraNote})` : ''
    return [
      ask('AI 낭독 영상'),
      fee
        ? `${fee}${note} + 영상 ${cost}ml(1ml/초)`
        : `영상 길이 1초당 벨루 1ml, 적어도 ${NARRATION_MIN_ML}ml가 사용돼요`,
    ]
  }
  if (hw) return [ask('음악 편지'), '손글씨는 AI 낭독 영상을 만들 수 없어요']
  if (narrationExisting) {
    return [ask('음악 편지'), `낭독 영상은 이미 ${narrationExisting === 'pending' ? '만들고 있어요' : '만들어 뒀어요'}`]
  }
  if (postcard && musicExisting)
    return ['음악 편지는 이미 만들어 뒀어요', '다시 만들면 새 노래로 바뀌고 벨루가 사용돼요']
  return [
    ask(postcard ? '음악 편지' : '낭독 영상\u2009·\u2009음악 편지'),
    fee ? `${fee}에 고른 것만큼 더해져요` : '고른 것만큼 벨루가 사용돼요',
  ]
}

const verbOf = (kind: SendKind) => (kind === 'now' ? '보내기' : '저장')

export const withVideoLabel = (kind: SendKind) => `영상 만들어 ${verbOf(kind)}`
export const withoutVideoLabel = (kind: SendKind) => (kind === 'now' ? '그냥 보내기' : '영상 없이 저장')

/** A letter that has gone out without a video gets none later, but one that waits still can. */
export const withoutPortraitText = (kind: SendKind) =>
  kind === 'now'
    ? `지금 보내면 이 편지에는 영상을 넣을 수 없어요\n영상을 넣으려면 ‘${NARRATION_PHOTO}’을 먼저 등록해 주세요`
    : `‘${NARRATION_PHOTO}’을 등록한 뒤 편지함에서\n이 편지를 열면 영상을 만들 수 있어요`

/** The main button says what a press will do. */
export function mediaButtonLabel(
  offer: MediaOffer,
  { narration, music, keepsVideo, isEnough }: MediaBill,
  hasGift = false,
) {
  const { kind, postcard, musicExisting, isVideoOutdated } = offer
  const verb = verbOf(kind)
  if (!isEnough) return '벨루 부족'
  if (narration && music) return `영상·음악 만들어 ${verb}`
  if (narration) return offered(offer).isRemake ? `영상 다시 만들어 ${verb}` : withVideoLabel(kind)
  if (music) return `음악 ${musicExisting ? '다시 ' : ''}${postcard ? '넣어 엽서' : '만들어'} ${verb}`
  if (postcard) return `엽서 ${verb}`
  if (hasGift) return `선물 담아 ${verb}`
  if (isVideoOutdated) return keepsVideo ? `이전 영상으로 ${verb}` : `영상 없이 ${verb}`
  return kind === 'now' ? '그냥 보내기' : '선택 없이 저장'
}

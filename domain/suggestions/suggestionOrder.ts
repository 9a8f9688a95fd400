import { draw } from '@/domain/math/draw'
import type { Suggestion } from '@/domain/records/home/suggestion'

export const PAGE_SIZE = 5
const MAX_QUESTIONS = 3

const isQuestion = ({ source }: Suggestion) => source === 'question'

/** A video, if there is one, is among the first cards. */
function withVideoInSight(list: Suggestion[], random: () => number) {
  const from = list.findIndex(({ video }) => video)
  const to = Math.floor(random() * PAGE_SIZE)
  const [video, other] = [list[from], list[to]]
  if (from < PAGE_SIZE || !video || !other) return list
  return list.map(one => (one === video ? other : one === other ? video : one))
}

/** So is a question; without photos to show, a few of them lead the list. */
function withQuestionsInSight(list: Suggestion[], hasPhotos: boolean, random: () => number) {
  const wanted = list.filter(isQuestion).slice(0, hasPhotos ? 1 : MAX_QUESTIONS)
  const isSingle = wanted.length === 1
  if (list.slice(0, isSingle ? PAGE_SIZE : MAX_QUESTIONS).filter(isQuestion).length >= wanted.length) return list
  const others = list.filter(one => !wanted.includes(one))
  const place = isSingle ? Math.floor(random() * Math.min(PAGE_SIZE, others.length + 1)) : 0
  return [...others.slice(0, place), ...wanted, ...others.slice(place)]
}

/** In random order, but for those from the calendar, which keep their places. */
export function mixSuggestions(list: Suggestion[], arePhotosComing: boolean, random: () => number) {
  const movable = list.filter(({ source }) => source !== 'calendar')
  const hasPhotos = arePhotosComing || list.some(({ source }) => source === 'photo')
  const mixed = withQuestionsInSight(withVideoInSight(draw(movable, Infinity, random), random), hasPhotos, random)
  return list.flatMap(one => (one.source === 'calendar' ? one : mixed.splice(0, 1)))
}

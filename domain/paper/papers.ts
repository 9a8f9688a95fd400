import { withObj, withRo } from '@/domain/korean/koreanParticles'

const CATALOGUE = [
  { id: 'plain', name: '흰 종이', desc: '지금 쓰는 그대로', base: '#FFFFFF' },
  { id: 'hearts', name: '하트 낙서', desc: '가장자리에 반쯤 걸친 손그림 하트', base: '#FFFFFF' },
  { id: 'spring', name: '스프링 노트', desc: '손으로 그린 듯한 스프링 노트', radius: 2 },
  { id: 'springTop', name: '상단 스프링 노트', desc: '위쪽에 스프링이 달린 노트', radius: 2 },
  { id: 'poster', name: '벽보', desc: '모서리에 테이프를 붙인 종이', radius: 0 },
  { id: 'clip', name: '클립 메모', desc: '클립 달린 종이 뒤로 두 장이 더 겹친 모양', radius: 0 },
  { id: 'unfold', name: '접었다 편 포스터', desc: '8칸으로 접었다 펴서 생긴 접힘 자국', base: '#F8F9FA', radius: 0 },
  { id: 'ridge', name: '접힘 선 종이', desc: '고운 결에 선명한 접힘 선이 세 줄', base: '#FBFBFA', radius: 0 },
  { id: 'punched', name: '펀치 구멍', desc: '윗줄에 동그란 구멍이 뚫린 종이', base: '#FFFFFF', radius: 6 },
  { id: 'grid', name: '모눈종이', desc: '연한 초록 모눈이 깔린 노트', base: '#FFFFFF', radius: 0 },
  {
    id: 'notebook',
    name: '펼친 노트',
    desc: '가운데서 펼친 노트의 오른쪽 장',
    base: '#FFFFFF',
    radius: 0,
    bleedLeft: true,
  },
  { id: 'aged', name: '낡은 양피지', desc: '가장자리가 해지고 얼룩진 옛 종이', radius: 0 },
] as const

export type PaperId = (typeof CATALOGUE)[number]['id']

type Paper = {
  id: PaperId
  name: string
  desc: string
  /** The colour of the card in the light theme; none where the art draws a sheet with an outline of its own. */
  base?: string
  /** Of the corners; without it they are as round as those of any card. */
  radius?: number
  /** The sheet reaches over the left margin of the screen. */
  bleedLeft?: boolean
}

/** What a letter or a user names as their paper; none, or one that this version doesn't know, is the plain one. */
export type Stationery = string | null | undefined

export const PAPERS: readonly Paper[] = CATALOGUE

export const paperInfo = (id: Stationery): Paper => PAPERS.find(paper => paper.id === id) ?? CATALOGUE[0]

export const paperCallName = (id: Stationery) => paperInfo(id).name

export const isSamePaper = (one: Stationery, other: Stationery) => paperInfo(one) === paperInfo(other)

/** As papers are offered: the current one first. */
export function orderedPaperIds(current: Stationery): PaperId[] {
  const first = paperInfo(current).id
  return [first, ...PAPERS.map(({ id }) => id).filter(id => id !== first)]
}

const placeOf = (current: Stationery, shown: Stationery) => orderedPaperIds(current).indexOf(paperInfo(shown).id)

export type PaperStep = 1 | -1

/** The paper after or before the shown one; the first follows the last. */
export const stepPaper = (current: Stationery, shown: Stationery, step: PaperStep): PaperId =>
  orderedPaperIds(current).at((placeOf(current, shown) + step) % PAPERS.length) ?? 'plain'

/** 2 / 12. */
export const paperPosition = (current: Stationery, shown: Stationery) =>
  `${placeOf(current, shown) + 1} / ${PAPERS.length}`

/** On the button that makes the shown paper the current one. */
export const paperChoiceLabel = (current: Stationery, shown: Stationery) =>
  isSamePaper(current, shown)
    ? `지금은 ${withObj(paperCallName(shown))} 사용 중이에요`
    : `${withRo(paperCallName(shown))} 정하기`

/** How far within its card a sheet ends, where the art draws its outline. */
export function paperInset(id: Stationery) {
  const paper = paperInfo(id)
  if (paper.base) return 0
  return paper.id === 'aged' ? 8 : 5
}

const TOP_GAPS: Partial<Record<PaperId, number>> = { springTop: 16, poster: 20, clip: 22 }
const BOTTOM_GAPS: Partial<Record<PaperId, number>> = { poster: 8, clip: 8 }

/** Room above a letter for the rings, tape or clip that stick out of its paper. */
export const paperTopGap = (id: Stationery) => TOP_GAPS[paperInfo(id).id] ?? 0

/** Room below it, for the tape and for the sheets behind. */
export const paperBottomGap = (id: Stationery) => BOTTOM_GAPS[paperInfo(id).id] ?? 0

/** Room above a title for the row of holes. */
export const paperTitleGap = (id: Stationery) => (id === 'punched' ? 20 : 0)

/*
 * Deals the cards of home and lists the next actions, both made from the same proposals and the
 * same record of what a user put off or stopped. Home takes a few proposals, adds a write card and
 * those that the device judges, and fills up with general banners. The next actions list them all
 * and add the vault. The general banners and the owner's statistics have calls of their own.
 */
import { z } from 'zod'
import { DEFAULT_MAX_CARDS } from '@/domain/home/homeCards'
import { draw } from '@/domain/math/draw'
import type { GeneralBanner, HomeBanner, HomeBannerFeed, StatsSummary } from '@/domain/records/home/banner'
import type { MyAction } from '@/domain/records/home/myAction'
import { proposalDismissal, proposalEvent, responsesTo } from '@/server/core/proposalResponses'
import { Refusal } from '@/server/core/requests/refusal'
import { serviceDayStart } from '@/server/core/time/clock'
import { readerIdsOf } from '@/server/legacy/estate/estate'
import { DRAFT, WAITING } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { DEVICE_PROPOSALS, type Proposal, proposalsFor } from './proposals'

/** So many proposals are dealt at once. The most pressing of them are never left to chance. */
const DEALT = 5
const ALWAYS_DEALT = 2

const GENERAL_BANNERS: GeneralBanner[] = [
  {
    id: 'interview',
    text: '무슨 말을 쓸지 막막하다면\n묻는 대로 답만 해 보세요',
    label: '인터뷰',
    route: '/ai/interview',
  },
  {
    id: 'voice',
    text: '쓰기보다 말이 편하다면\n들려주세요, 편지로 옮겨 드려요',
    label: '말하기',
    route: '/settings/voice',
    action: 'voice_hero',
  },
  {
    id: 'people',
    text: '마음을 전하고 싶은 사람을\n인연으로 담아 두세요',
    label: '추가',
    route: '/people/add',
    action: 'quick_add',
  },
  {
    id: 'wallet',
    text: '편지를 실어 나르는 벨루,\n내 병에는 얼마나 담겼을까요',
    label: '벨루',
    route: '/settings/points',
  },
]

/** A next action only: home is seen every day, and is no place for it. */
const VAULT: Proposal = {
  kind: 'me_vault',
  title: '금고를 맡길 사람을 정해 두셨어요',
  sub: '담아 둔 내용을 살펴볼까요',
  label: '금고 열기',
  action: { path: '/legacy/vault' },
}

/**
 * The title and the sub become two lines of one text. `softBreak` is the length of `lead`, and
 * stays undefined where there is none.
 */
const asBanner = ({ kind, title, lead, sub, label, action }: Proposal): HomeBanner => ({
  kind,
  text: `${title}\n${sub}`,
  softBreak: lead?.length,
  label,
  action,
})

const asNextAction = ({ kind, title, sub, label, action }: Proposal): MyAction => ({
  kind,
  title,
  sub,
  tied: true,
  action: { ...action, label },
})

/** What is proposed to a user: as the cards of home, and one at a time on their own tab. */
export function bannerCalls(service: Service) {
  const { http, db, clock } = service
  const { me, banners, stats } = ENDPOINTS
  // Home and the next actions both read their responses under `myAction`, so a card that is
  // stopped on one is gone from the other.
  const responsesOf = (userId: string) => responsesTo(service, userId, 'myAction')

  http.get(
    me.homeBanners,
    { query: z.object({ random: z.string().optional() }) },
    ({ user, query }): HomeBannerFeed => {
      const { isWanted, arrangeInTurn, note } = responsesOf(user.id)
      const { pressing, standing } = proposalsFor(service, user)
      const inTurn = arrangeInTurn(standing)
      // Pressing proposals are merely filtered and stay in front, however often they were shown.
      // The standing ones follow in the order of their turns.
      const pool = [...pressing.filter(isWanted), ...inTurn]
      // From a pool of eight, a deal by chance keeps the first two and draws three of the other
      // six. Otherwise the first five are taken.
      const dealt =
        query.random === '1'
          ? [...pool.slice(0, ALWAYS_DEALT), ...draw(pool.slice(ALWAYS_DEALT), DEALT - ALWAYS_DEALT)]
          : pool.slice(0, DEALT)
      // Of several cards the first is seen for certain.
      const seen = inTurn.find(proposal => dealt.includes(proposal))
      // Just one standing card is noted for each opening, which is what moves the turns on. If
      // pressing ones fill the whole deal, none is noted and the turns stand still.
      if (seen) note({ kind: seen.kind, event: 'shown' })
      const cards: HomeBanner[] = [
        ...dealt.map(asBanner),
        { kind: 'fixed', fixed: { type: 'write' } },
        ...DEVICE_PROPOSALS.filter(isWanted).map(asBanner),
      ]
      // Five dealt cards, the write card and two from the device make eight, so a maximum of ten
      // would leave room for two general banners.
      const filling = draw(GENERAL_BANNERS, DEFAULT_MAX_CARDS - cards.length)
      return {
        banners: [...cards, ...filling.map(({ id }) => ({ kind: 'fixed', fixed: { id } }))],
        max: DEFAULT_MAX_CARDS,
        poolSize: pool.length,
      }
    },
  )

  http.get(banners.list, {}, () => ({ banners: GENERAL_BANNERS }))

  http.get(me.nextActions, {}, ({ user }) => {
    // Without a reader for the vault there is nothing to propose, so the card is left out and not
    // shown empty.
    const vault = readerIdsOf(service, user.id, 'vaultReaders').length > 0 ? [VAULT] : []
    const { pressing, standing } = proposalsFor(service, user)
    const proposals = [...pressing, ...standing, ...vault, ...DEVICE_PROPOSALS]
    return { stage: 0, actions: responsesOf(user.id).arrange(proposals).map(asNextAction) }
  })
  http.post(`${me.nextActions}/event`, { body: proposalEvent }, ({ user, body }) => responsesOf(user.id).note(body))
  http.post(`${me.nextActions}/dismiss`, { body: proposalDismissal }, ({ user, body }) =>
    responsesOf(user.id).dismiss(body),
  )

  http.get(stats.summary, {}, ({ user }) => {
    if (!user.data.isOwner) throw new Refusal(403, 'owner_only')
    // One start of day serves both placeholders. A letter without `sentAt` fails the comparison,
    // so drafts and waiting letters are not counted as sent.
    const today = serviceDayStart(clock.now()).toISOString()
    return db.one<StatsSummary>(
      `select count(*) as totalLetters,
          count(*) filter (where createdAt >= ?) as createdToday, count(*) filter (where sentAt >= ?) as sentToday,
          count(*) filter (where ${WAITING}) as pendingLetters, count(*) filter (where ${DRAFT}) as savedLetters
        from letters`,
      today,
      today,
    )
  })
}

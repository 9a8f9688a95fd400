import { draw } from '@/domain/math/draw'
import type { GeneralBanner, HomeBannerFeed } from '@/domain/records/home/banner'
import type { MyActionTarget } from '@/domain/records/home/myAction'
import { softBreakFirstLine } from './bannerCopy'
import { isKnownAction } from './knownAction'

export const DEFAULT_MAX_CARDS = 10

/** A card of the stack on home. Its `kind` chooses the icon; `tapLabel` is how a tap on it is counted. */
export type HomeCard = { kind?: string; text: string; label: string; tapLabel: string } & (
  | { does: 'write' | 'voice_hero' | 'quick_add' }
  | { does: 'action'; action: MyActionTarget }
)

const WRITE_CARD: HomeCard = {
  text: '다 하지 못한 말,\n이제 편지로 남겨보세요',
  label: '쓰기',
  tapLabel: '쓰기',
  does: 'write',
}

function kindOf({ route, action }: GeneralBanner) {
  if (route === '/ai/interview') return 'fixed:interview'
  if (action === 'voice_hero' || route === '/settings/voice' || route === '/settings/portrait') return 'fixed:voice'
  return route === '/settings/points' ? 'fixed:velu' : undefined
}

function generalCard(banner: GeneralBanner): HomeCard {
  const { id, text, label, route, action } = banner
  const face = { kind: kindOf(banner), text, label, tapLabel: label || `banner:${id}` }
  return action ? { ...face, does: action } : { ...face, does: 'action', action: { path: route || '/' } }
}

type Sources = {
  /** Absent when it could not be fetched. */
  feed?: HomeBannerFeed
  general: readonly GeneralBanner[]
  hiddenKinds: ReadonlySet<string>
  /** What the device has to say about the liquid's colour. */
  colorText?: string
  isShuffled: boolean
}

/** The server's banners in its order. Unless it has placed them itself, the write card and general banners fill up. */
export function homeCards({ feed, general, hiddenKinds, colorText, isShuffled }: Sources, random: () => number) {
  const { banners = [], max = DEFAULT_MAX_CARDS } = feed ?? {}
  const picked = banners
    .filter(({ kind }) => !hiddenKinds.has(kind))
    .flatMap((banner): HomeCard | HomeCard[] => {
      if (banner.fixed?.type === 'write') return WRITE_CARD
      if (banner.fixed) return general.filter(({ id }) => `${id}` === `${banner.fixed.id}`).map(generalCard)
      const { kind, label, action } = banner
      if (!isKnownAction(action)) return []
      const text = (kind === 'me_velu_color' && colorText) || softBreakFirstLine(banner.text, banner.softBreak)
      return { kind, text, label, tapLabel: `suggest:${kind}`, does: 'action', action }
    })
  const room = banners.some(({ fixed }) => fixed) ? 0 : Math.max(0, max - picked.length)
  const cards = [...picked, ...draw([WRITE_CARD, ...general.map(generalCard)], room, random)]
  return isShuffled ? draw(cards, cards.length, random) : cards
}

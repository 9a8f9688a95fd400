import type { MyActionTarget } from './myAction'

/** A card of home that the server picked for this user. */
type PersonalBanner = {
  /** Chooses its icon, and lets the device leave it out. */
  kind: string
  text: string
  /** The index of the one space at which the first line may wrap. */
  softBreak?: number
  label: string
  action: MyActionTarget
  fixed?: undefined
}

/** Holds the place of the write card or of a general banner. */
type FixedBanner = { kind: string; fixed: { type?: 'write'; id?: string | number } }

export type HomeBanner = PersonalBanner | FixedBanner

/** `max` limits only what the device adds to these banners. */
export type HomeBannerFeed = { banners: HomeBanner[]; max: number; poolSize: number }

/** A card of home that is the same for everybody. An `action` takes the place of its route. */
export type GeneralBanner = {
  id: string | number
  text: string
  label: string
  route: string
  action?: 'quick_add' | 'voice_hero'
}

/** The letters of the whole service, in figures. */
export type StatsSummary = {
  totalLetters: number
  createdToday: number
  sentToday: number
  /** Waiting for their day. */
  pendingLetters?: number
  /** Saved without one. */
  savedLetters?: number
}

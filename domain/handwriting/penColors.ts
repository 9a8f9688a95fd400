import { hexToRgb, isHex6 } from '@/domain/wallet/veluColor'
import { HW_PEN_COLORS } from '@/formats/handwritten/document'

export const HW_BLACK = HW_PEN_COLORS[0]
/** What the black pen writes with in the dark theme. */
const HW_VELU_ON_DARK = '#F4F5F7'

/** Besides the black, which is always offered. */
const MOST_RECENT = 23

export const isSameColor = (one: string, other: string) => one.toUpperCase() === other.toUpperCase()
const isBlack = (color: string) => isSameColor(color, HW_BLACK)

/** Ink that can't be told from a light sheet, and from a dark one. Yellow and the palest blue can. */
export const isNearWhite = (color: string) => !!hexToRgb(color)?.every(channel => channel >= 230)
const isNearBlack = (color: string) => !!hexToRgb(color)?.every(channel => channel < 70)

/** Who writes with white in the dark would send an empty sheet to whom reads in the light: such ink shows as the black pen's. */
export function hwDisplayColor(color: string, isDark: boolean) {
  if (isDark) return isNearBlack(color) ? HW_VELU_ON_DARK : color
  return isNearWhite(color) ? HW_BLACK : color
}
export const hwStoredColor = (color: string) => (isSameColor(color, HW_VELU_ON_DARK) ? HW_BLACK : color)

/** The colours in a list that was kept somewhere. */
export const penColorsIn = (kept: unknown): string[] => (Array.isArray(kept) ? kept.filter(isHex6) : [])

/** `first`, followed by those of `others` that aren't among them. */
export const colorsBefore = (first: string[], others: readonly string[]) => [
  ...first,
  ...others.filter(other => !first.some(color => isSameColor(color, other))),
]

/** Without the colours that have been unused the longest. */
export function withoutOldColors(recent: string[]) {
  let others = 0
  return recent.filter(color => isBlack(color) || ++others <= MOST_RECENT)
}

/** What a palette with so many places offers. */
export const paletteOf = (recent: readonly string[], places: number) =>
  colorsBefore([HW_BLACK], recent).slice(0, places)

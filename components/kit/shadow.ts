import { StyleSheet, type ViewStyle } from 'react-native'

type Style = Record<string, unknown>

const isRecord = (value: unknown): value is Style =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Folds an opacity into a hex colour or black; other colours are taken as they are. */
function withOpacity(color: unknown, opacity: number): string {
  const text = typeof color === 'string' ? color.trim() : '#000000'
  const hex = /^black$/i.test(text) ? '000000' : (/^#([\da-f]{3}|[\da-f]{6})$/i.exec(text)?.[1] ?? null)
  if (!hex) return text
  const full = hex.length === 3 ? hex.replace(/./g, '$&$&') : hex
  const [red, green, blue] = [0, 2, 4].map(at => Number.parseInt(full.slice(at, at + 2), 16))
  return `rgba(${red}, ${green}, ${blue}, ${opacity})`
}

/** Turns a shadow in the older form (colour, offset, opacity, radius, elevation) into one box shadow. */
export function convertShadowStyle<T>(style: T): T
export function convertShadowStyle(style: unknown): unknown {
  if (!isRecord(style)) return style
  const { shadowColor, shadowOpacity, shadowRadius, shadowOffset, elevation, ...rest } = style
  if (shadowColor === undefined && shadowOpacity === undefined && shadowRadius === undefined) {
    // The elevation keeps the view's stacking order; without a colour it would draw a shadow of its own.
    return typeof elevation === 'number' && elevation > 0 ? { ...style, shadowColor: 'transparent' } : style
  }
  const opacity = typeof shadowOpacity === 'number' ? shadowOpacity : 1
  const offset = isRecord(shadowOffset) ? shadowOffset : {}
  const shadow = {
    offsetX: offset.width || 0,
    offsetY: offset.height || 0,
    blurRadius: typeof shadowRadius === 'number' ? shadowRadius : 3,
    spreadDistance: 0,
    color: withOpacity(shadowColor, opacity),
  }
  return { ...rest, boxShadow: opacity > 0 ? [shadow] : [] }
}

/** For a view that carries an elevation only to keep its stacking order. */
export const elevationOrderOnly = { shadowColor: 'transparent' }

/** Every style sheet made from now on draws its shadows the same on every device. */
export function patchStyleSheets() {
  if ('__talvoShadowPatched' in StyleSheet) return
  const { create } = StyleSheet
  const createConverted = (styles: Record<string, ViewStyle>) =>
    create(Object.fromEntries(Object.entries(styles).map(([name, style]) => [name, convertShadowStyle(style)])))
  Object.assign(StyleSheet, { create: createConverted, __talvoShadowPatched: true })
}

import { clamp } from '@/domain/math/clamp'
import { roundTo } from '@/domain/math/roundTo'

export const ZOOM_PILLS = [1, 2, 4]
const LONGEST_ZOOM = 10

/** The factor for what the fingers ask. */
export const pinchedZoom = (asked: number) => roundTo(clamp(asked, 1, LONGEST_ZOOM), 2)

/** The factor as the camera takes it. */
export const zoomValue = (factor: number) => factor / LONGEST_ZOOM

export const fmtZoom = (factor: number) => `${roundTo(factor, 1)}×`

/** Halfway between two, it is the smaller. */
export const nearestPill = (factor: number) =>
  ZOOM_PILLS.reduce((best, pill) => (Math.abs(pill - factor) < Math.abs(best - factor) ? pill : best))

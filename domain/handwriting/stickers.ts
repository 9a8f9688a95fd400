import { type HandwrittenSticker, HW_STICKER_MAX, HW_STICKER_MIN, stickerPlace } from '@/formats/handwritten/document'

const SPRING = { decay: 8.4, frequency: 20 * Math.sqrt(0.8236), longestSeconds: 0.55 }

/** Whole degrees from -180 to 179. */
const normalAngle = (degrees: number) => ((((Math.round(degrees) + 180) % 360) + 360) % 360) - 180

/** The sticker as it can be kept on a page of that height, in page units. */
export const settledSticker = (sticker: HandwrittenSticker, pageHeight: number): HandwrittenSticker => ({
  ...sticker,
  ...stickerPlace(sticker, pageHeight),
  a: normalAngle(sticker.a),
})

/** The size for what the fingers ask. Beyond the limits it gives way a little. */
export function elasticSize(z: number) {
  if (z > HW_STICKER_MAX) return Math.min(1.25 * HW_STICKER_MAX, HW_STICKER_MAX + 0.3 * (z - HW_STICKER_MAX))
  if (z < HW_STICKER_MIN) return Math.max(0.6 * HW_STICKER_MIN, HW_STICKER_MIN - 0.5 * (HW_STICKER_MIN - z))
  return Math.round(z)
}

/** How far a size that was let go `stretch` beyond its limit is still off after so many seconds; null once it rests. */
export function springOffset(stretch: number, seconds: number) {
  const swing = stretch * Math.exp(-SPRING.decay * seconds)
  return seconds > SPRING.longestSeconds || Math.abs(swing) < 0.5 ? null : swing * Math.cos(SPRING.frequency * seconds)
}

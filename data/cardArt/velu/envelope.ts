import { path } from '@/data/cardArt/shapes'

export type Flaps = readonly [top: string, right: string, bottom: string, left: string]

/** The back of an envelope, from its top left corner. The top flap is closed over the others. */
export const envelope = (x: number, y: number, width: number, height: number, [top, right, bottom, left]: Flaps) => [
  path(`M${x} ${y}h${width / 2}v${height}H${x}Z`, left),
  path(`M${x + width} ${y}h${-width / 2}v${height}H${x + width}Z`, right),
  path(`M${x} ${y + height}h${width}L${x + width / 2} ${y + 0.4 * height}Z`, bottom),
  path(`M${x} ${y}h${width}L${x + width / 2} ${y + 0.625 * height}Z`, top),
]

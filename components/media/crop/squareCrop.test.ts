/*
 * Checks the crop arithmetic for a 300-point square over a 3000 by 4000 photo: `covering` first
 * pulls each placement back, then `squareAt` reads it as pixels.
 */
import { CENTRED, covering, type Placement, squareAt, zoomFor } from './squareCrop'

const SIDE = 300
const TALL = { width: 3000, height: 4000 }

// At 0.1 points a pixel the photo just covers, so zoom 2 shows 300 / 0.2 = 1500 pixels, starting
// (3000 - 1500) / 2 = 750 from the left.
test.each<[string, Partial<Placement>, [originX: number, originY: number, size: number]]>([
  ['untouched', {}, [0, 500, 3000]],
  ['dragged sideways', { x: 90 }, [0, 500, 3000]],
  ['dragged down to its top', { y: 999 }, [0, 0, 3000]],
  ['dragged up to its end', { y: -999 }, [0, 1000, 3000]],
  ['enlarged twice', { zoom: 2 }, [750, 1250, 1500]],
  ['enlarged twice, in its lower right corner', { zoom: 2, x: -999, y: -999 }, [1500, 2500, 1500]],
  ['still springing back', { zoom: 0.8 }, [0, 125, 3000]],
])('a tall photo, %s', (_, moved, [originX, originY, size]) => {
  const placement = covering({ ...CENTRED, ...moved }, TALL, SIDE)
  expect(squareAt(placement, TALL, SIDE)).toEqual({ originX, originY, size })
})

// 0.2 comes to 1 - 0.8 * 0.55 = 0.56, which the lower limit lifts to 0.62.
test.each([
  [0.2, 0.62],
  [0.5, 0.725],
  [3, 3],
  [9, 6],
])('fingers that ask for %d get %d', (pinched, zoom) => expect(zoomFor(pinched)).toBeCloseTo(zoom))

/*
 * Checks chatScene on an even chat of 106 bubbles, 70 apart and 50 high, in a box of 900: its
 * path, the moment a bubble pops, and which bubbles are drawn.
 */
import { vs } from '@/components/kit/scale'
import { CHAT_END, CHAT_RISE_MS, chatScene, inRange } from './chatScene'

const HEIGHT = 900
const spots = Array.from({ length: 106 }, (_, i) => ({ y: 70 * i, height: 50 }))
const scene = chatScene(spots, HEIGHT)

test('the chat comes from below the box, and rises faster and faster until its end is in view', () => {
  expect(scene.topAt(0)).toBe(HEIGHT + 4)
  // Each step is the distance risen in the 100 ms before that moment; if sorting changes nothing,
  // no later one is smaller.
  const steps = [1000, 4000, 7000, CHAT_RISE_MS].map(ms => scene.topAt(ms - 100) - scene.topAt(ms))
  expect(steps).toEqual([...steps].sort((a, b) => a - b))
  expect(scene.topAt(CHAT_RISE_MS) + 70 * 105 + 50).toBeCloseTo(HEIGHT + 4 - vs(120))
})

test.each([0, 50, 105])('bubble %i pops in when its top comes into view', i => {
  const spot = { y: 70 * i, height: 50 }
  expect(Math.abs(scene.topAt(scene.popsAt(spot)) + spot.y - (HEIGHT - vs(30)))).toBeLessThan(3)
})

test('what can be seen is drawn, and little else', () => {
  for (let ms = 0; ms < CHAT_END; ms += 100) {
    const drawn = spots.filter((_, i) => inRange(scene.rangeAt(ms), i))
    const seen = spots.filter(({ y }) => scene.topAt(ms) + y < HEIGHT && scene.topAt(ms) + y + 50 > 0)
    expect(drawn).toEqual(expect.arrayContaining(seen))
    expect(drawn.length).toBeLessThan(20)
  }
  // At the very end the range must hold no bubble at all.
  expect(spots.filter((_, i) => inRange(scene.rangeAt(CHAT_END), i))).toEqual([])
})

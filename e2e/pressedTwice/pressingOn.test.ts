/*
 * Walks a finger through the buttons that lead up to a deletion, a purchase or a sending, then
 * keeps pressing where the last button was. The screen must hold still under that, and no final
 * call may have been made.
 */
import { DRAFT, fingerOn, PACKS, PERSON, RECEIVED, SELF } from './finger'

test.each<[string, string, (string | RegExp)[]]>([
  ['a received letter is not deleted', RECEIVED, ['더보기', '이 편지 삭제하기']],
  ['nor is a draft', DRAFT, ['더보기', '이 편지 삭제하기']],
  ['nor a person', PERSON, ['더보기', /인연 삭제하기/]],
  ['nor a younger self', SELF, ['더보기', '삭제하기']],
  ['nothing is bought', PACKS, [/^1,030ml/, '다음']],
  ['a letter is not sent', DRAFT, ['수정하기', '다음']],
])('%s by pressing on', async (_, screen, steps) => {
  const finger = await fingerOn(screen)
  let spot = { x: 0, y: 0 }
  for (const name of steps) {
    await finger.rest()
    const button = finger.page.getByRole('button', { name, exact: true })
    await button.scrollIntoViewIfNeeded()
    const box = await button.boundingBox()
    // A button at x 20 that is 300 wide is pressed at x 230, right of its middle. One without a
    // box leaves the spot as it was.
    if (box) spot = { x: box.x + box.width * 0.7, y: box.y + box.height / 2 }
    await finger.press(spot)
  }
  for (const gap of [600, 900, 300]) {
    await finger.pass(gap)
    await finger.press(spot)
  }
  await finger.rest()
  const come = await finger.look()
  // A question that has been there for so long can be answered, but has no button under the finger.
  if (come.length > 1) await finger.press(spot)
  await finger.rest()
  // What was seen before the last press must still be there after it.
  expect([await finger.look(), finger.finalCalls]).toEqual([come, []])
})

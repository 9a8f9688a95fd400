import { type Control, fingerOn, RECEIVED } from './finger'

/** People press twice within this time, in ms. */
const GAPS = [500, 150, 900, 300, 700]
/** Takes away what the others are about. */
const HIDING = /나만 보기$/
/** The tab bar, the ways to write and those to add somebody are met on many screens, and pressed on one. */
const PRESSED_ON: Record<string, string> = {
  홈: '/calendar',
  '직접 마음을 담아 편지로': RECEIVED,
  '초대하기100ml 받기': '/people',
}
/** Of what a screen offers. */
const FEWEST = 6

/** Presses whatever these screens offer, and the sheets that they open. */
export const testTwoPresses = (...screens: string[]) =>
  test.each(screens)(
    'two presses on anything on %s do nothing final, and leave what the first has opened',
    async screen => {
      const finger = await fingerOn(screen)
      const pressed = new Set<string>()

      /** Where a control is by now; `opener` opens its sheet. */
      const find = async ({ name, place }: Control, opener?: Control): Promise<Control | undefined> => {
        const way = opener && (await find(opener))
        if (way) await finger.press(way)
        if (way) await finger.rest()
        return (await finger.controls()).find(control => control.name === name && control.place === place)
      }
      const returnTo = async (control: Control, opener?: Control) => {
        for (let open = await finger.page.locator('[role=dialog]').count(); open > 0; open--) {
          await finger.page.keyboard.press('Escape')
          await finger.rest()
        }
        const found = await find(control, opener)
        if (found) return found
        await finger.openAnew()
        await finger.rest()
        return find(control, opener)
      }
      const pressAllTwice = async (opener?: Control) => {
        const start = await finger.look()
        for (const control of await finger.controls()) {
          const what = `${control.place} ${control.name}`
          const isElsewhere = (PRESSED_ON[control.place] ?? screen) !== screen
          if (isElsewhere || pressed.has(what) || HIDING.test(what)) continue
          pressed.add(what)
          const found = await returnTo(control, opener)
          if (!found) continue // one of the suggestions that change
          await finger.press(found)
          await finger.pass(GAPS[pressed.size % GAPS.length] ?? 0)
          const opened = (await finger.look()).filter(each => !start.includes(each))
          await finger.press(found)
          await finger.rest()
          const end = await finger.look()
          expect([what, end, finger.finalCalls]).toEqual([what, expect.arrayContaining(opened), []])
          if (!opener && end[0] === start[0] && end.length > 1) await pressAllTwice(control)
        }
      }
      await finger.rest()
      await pressAllTwice()
      expect(pressed.size).toBeGreaterThan(FEWEST)
    },
  )

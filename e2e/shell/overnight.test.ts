/*
 * Leaves a screen open from 23:50 in Korea until 07:50 and checks that it then shows the same
 * words as one newly opened. Each case gives a path, the words to look for and, where needed,
 * steps to reach them. Two members share a birthday on the coming day and have letters planned for
 * that morning, so midnight and the night change what the screens say. The clocks of the service
 * and the page are separate and must both be moved.
 */
import type { Page } from 'playwright-core'
import { kstDateOf } from '@/domain/time/koreaDay'
import { app, press, setInFront, touch } from '@/e2e/browser'
import { personOf, save } from '@/server/testMembers'

const HOUR = 3600
const DAY = 24 * HOUR

/** Lets time pass until 23:50 in Korea, and gives the date of the next day. */
async function beLate() {
  const now = app.service.now().getTime()
  const late = new Date(now).setUTCHours(14, 50)
  // The wait is in seconds, the times in ms. At 10:50 UTC, late lies 4 hours ahead: (-14400 +
  // 86400) % 86400 = 72000, which leaves 14400 s to wait. At 15:50 UTC it leaves 23 hours.
  await app.service.wait(DAY - (((now - late) / 1000 + DAY) % DAY))
  return kstDateOf(new Date(app.service.now().getTime() + DAY * 1000))
}

/** Throws the cards of home until the one about the birthday lies on top. */
async function findBirthdayCard(page: Page) {
  await page.getByRole('button', { name: /장 중/ }).waitFor()
  while (!(await page.getByRole('button', { name: /내 생일.*장 중/ }).count())) {
    await (await touch(page, [[380, 300]], [[100, 300]]))()
  }
}

type Case = {
  screen: string
  path: (person: string) => string
  /** Leads on from there. */
  go?: (page: Page) => Promise<void>
  words: RegExp
  /**
   * Runs before each reading, also on the old page in the morning, while go runs once after
   * opening.
   */
  find?: (page: Page) => Promise<void>
}

test.each<Case>([
  { screen: 'home', path: () => '/', words: /내 생일이에요/, find: findBirthdayCard },
  { screen: 'the mailbox', path: () => '/calendar?mailbox=scheduled', words: /후에 보냄/ },
  { screen: 'the list of people', path: () => '/people', words: /만 \d+세/ },
  { screen: 'the tab of the user', path: () => '/settings', words: /^받은 \d+$/ },
  { screen: 'a person’s page', path: person => `/people/add?id=${person}&tab=basic`, words: /만 \d+세/ },
  {
    screen: 'the delivery step',
    path: person => `/people/add?id=${person}&tab=letters&filter=보낼`,
    go: async page => {
      for (const button of [/후에 보냄/, '수정하기', '다음']) await press(page, button)
    },
    words: /^(내일|오늘),/,
  },
])('left open overnight, $screen says what it says when it is opened in the morning', async given => {
  const { path, go, words, find } = given
  const tomorrow = await beLate()
  const phone = `010${tomorrow.replaceAll('-', '')}`
  const [minaPhone, jisuPhone] = [phone, phone.replace('2026', '3026')]
  const mina = await app.member(minaPhone, '미나')
  await mina.call('PATCH', '/me', { birthdate: `1990${tomorrow.slice(4)}` })
  await mina.call('POST', '/memos/dismiss', {}) // nothing else is to be asked
  const jisu = await app.member(jisuPhone, '지수')
  const person = await personOf(mina, { name: '지수', phone: jisuPhone, birthdate: `1960${tomorrow.slice(4)}` })
  const at = (time: string) => ({ deliveryMode: 'scheduled_share', scheduledAt: `${tomorrow}T${time}:00+09:00` })
  // At 07:50 this letter is still waiting, while the one for 07:00 is due.
  await save(mina, [person], at('08:59'))
  await save(jisu, [await personOf(jisu, { name: '미나', phone: minaPhone })], at('07:00'))

  const open = async () => {
    const page = await app.newPhone(path(person.id), mina.session)
    await go?.(page)
    return page
  }
  const read = async (page: Page) => {
    await find?.(page)
    return (await page.getByText(words).first().textContent()) ?? ''
  }
  const page = await open()
  const inTheEvening = await read(page)
  await setInFront(page, false)
  await app.service.wait(8 * HOUR)
  await page.clock.fastForward(8 * HOUR * 1000)
  await setInFront(page, true)

  const inTheMorning = await read(await open())
  // If the words were the same as in the evening, the old page could pass without having changed
  // at all.
  expect(inTheMorning).not.toBe(inTheEvening)
  await find?.(page)
  await page.getByText(inTheMorning, { exact: true }).first().waitFor()
})

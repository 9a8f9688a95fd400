/*
 * Seals a letter once, sends it, and has both tests open it as its reader. The first tries a wrong
 * code, then the right one, then a reload; the second is about reaching the field on a small
 * screen. Each test takes a new phone, because a letter that was opened stays open on its device
 * and would show no field.
 */
import { randomBytes } from 'node:crypto'
import { app, openLink, press, read } from '@/e2e/browser'
import { generateSealCode } from '@/formats/sealCode'
import { sealLetter } from '@/formats/sealEnvelope'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { mailbox, personOf, send } from '@/server/testMembers'

/** The reader of a letter that has been sealed and sent, its page, and its code. */
async function sealedLetter() {
  const writer = await app.member('01011112222', '하늘')
  const reader = await app.member('01033334444', '지영')
  const code = generateSealCode(randomBytes)
  const body = sealLetter({ title: '비밀', body: '서랍을', code, hint: '첫 바다', randomBytes })
  await send(writer, [await personOf(writer, { name: '지영', phone: '01033334444' })], { title: SEALED_TITLE, body })
  // The mailbox is read as the reader, since the path needs the id that the letter has there.
  return { reader, path: `/memorial/${(await mailbox(reader))[0].id}`, code }
}

/**
 * Filled before the tests run, and only read by them.
 */
let sealed: Awaited<ReturnType<typeof sealedLetter>>
beforeAll(async () => {
  sealed = await sealedLetter()
})

test('a sealed letter opens with its code only, and stays open on that device', async () => {
  const { reader, path, code } = sealed
  const page = await app.newPhone(path, reader.session)
  const field = page.getByRole('textbox', { name: '봉인 코드' })
  await read(page, '첫 바다')
  // A fresh random code has the right form, so it is refused for not matching and not for how it
  // is written.
  await field.fill(generateSealCode(randomBytes))
  await press(page, '편지 열기')
  await read(page, '코드가 맞지 않아요')
  // A code is accepted as people type it: "AB-CD" would go in as " ab cd ".
  await field.fill(` ${code.toLowerCase().replaceAll('-', ' ')} `)
  await field.press('Enter')
  await read(page, '서랍을')

  await app.open(page, path)
  await read(page, '서랍을')
  // The text alone is not enough: the field must be gone too.
  expect(await field.count()).toBe(0)
})

test('on a small phone the keyboard leaves the field for the code in view', async () => {
  const { reader, path } = sealed
  const page = await app.newPhone('/dev/sheets', reader.session)
  await page.setViewportSize({ width: 360, height: 640 })
  await press(page, '키보드 끔')
  await openLink(page, path)
  const field = page.getByRole('textbox', { name: '봉인 코드' })
  // Playwright clicks once the field itself would receive the click, so a field that stays covered
  // makes the test time out.
  await field.click()
  await app.wait(1)
  // Only what can be seen can be touched again.
  await field.click()
  expect(await field.evaluate(input => input === document.activeElement)).toBe(true)
})

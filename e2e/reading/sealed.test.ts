import { randomBytes } from 'node:crypto'
import { app, press, read } from '@/e2e/browser'
import { generateSealCode } from '@/formats/sealCode'
import { sealLetter } from '@/formats/sealEnvelope'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { mailbox, personOf, send } from '@/server/testMembers'

test('a sealed letter opens with its code only, and stays open on that device', async () => {
  const writer = await app.member('01011112222', '하늘')
  const reader = await app.member('01033334444', '지영')
  const code = generateSealCode(randomBytes)
  const body = sealLetter({ title: '비밀', body: '서랍을', code, hint: '첫 바다', randomBytes })
  await send(writer, [await personOf(writer, { name: '지영', phone: '01033334444' })], { title: SEALED_TITLE, body })
  const path = `/memorial/${(await mailbox(reader))[0].id}`

  const page = await app.newPhone(path, reader.session)
  const field = page.getByRole('textbox', { name: '봉인 코드' })
  await read(page, '첫 바다')
  await field.fill(generateSealCode(randomBytes))
  await press(page, '편지 열기')
  await read(page, '코드가 맞지 않아요')
  await field.fill(` ${code.toLowerCase().replaceAll('-', ' ')} `)
  await field.press('Enter')
  await read(page, '서랍을')

  await app.open(page, path)
  await read(page, '서랍을')
  expect(await field.count()).toBe(0)
})

/*
 * Lets two devices of one member work on the same data, with the phone always holding an older
 * state than the service. The first half is about the text of a will, the second about the list of
 * guardians. In both the phone acts last, and what the tablet saved must survive.
 */
import { app, press, read } from '@/e2e/browser'

test('what the tablet has finished outlives the page that is still open on the phone', async () => {
  const { call, session } = await app.member('01055550103', '김하늘')
  const named = async (name: string, phone: string) =>
    (await call('POST', '/recipients', { name, relation: '친구', phone })).body.recipient
  const mother = await named('엄마', '01055550104')
  const jisu = await named('지수', '01055550105')
  await named('도윤', '01055550106')
  await call('PUT', `/legacy/wills/${jisu.id}`, { willText: '옛 글' })
  await call('PUT', '/guardians/by-recipients', { recipientIds: [mother.id] })

  const phone = await app.newPhone('/legacy/will', session)
  await press(phone, /^지수에게/)
  const field = phone.getByRole('textbox', { name: '유언장 내용' })
  // The phone must have loaded the old text before the tablet changes it, or there would be
  // nothing out of date.
  await field.waitFor()
  const tablet = await app.newPhone('/legacy/will', session)
  await press(tablet, /^지수에게/)
  await tablet.getByRole('textbox', { name: '유언장 내용' }).fill('다 고친 글')
  await press(tablet, '저장하기')
  await read(tablet, '저장했어요')

  const seal = async () => {
    await press(phone, '봉인하기')
    await phone.getByRole('alertdialog').getByRole('button', { name: '봉인하기' }).click()
  }
  // The first try seals nothing: it brings the tablet's text into the field, so that the member
  // sees what would be sealed. Only the second try seals.
  await seal()
  await read(phone, '다른 기기에서 바뀐 글이에요')
  expect(await field.inputValue()).toBe('다 고친 글')
  await seal()
  await read(phone, '미처 다 하지 못한 말')
  expect((await call('GET', '/legacy/wills')).body.wills).toMatchObject([
    { willText: '다 고친 글', willSealedAt: expect.any(String) },
  ])

  // Both pages load while 엄마 is the only guardian, before either of them adds one.
  for (const device of [phone, tablet]) {
    await app.open(device, '/legacy/disclosure')
    await press(device, /^내가 떠난 걸/)
  }
  const tick = async (device: typeof phone, name: string, then: string) => {
    await device.getByRole('checkbox', { name }).click()
    await press(device, '확인인 선택하기')
    await read(device, then)
  }
  await tick(tablet, '지수', '2명 있어요')
  // The phone still knows of one guardian when it adds 도윤. Sending its own list would give 2, so 3
  // shows that 지수 was kept.
  await tick(phone, '도윤', '3명 있어요')
  const { guardians } = (await call('GET', '/guardians')).body
  expect(guardians.map(({ name }: { name: string }) => name)).toEqual(['엄마', '지수', '도윤'])
})

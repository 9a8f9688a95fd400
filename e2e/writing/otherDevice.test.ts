/*
 * Has two devices work on one letter: the phone through its pages, the tablet as bare calls to the
 * server with the same member. The tablet's change always falls between the phone's opening or
 * saving of the letter and its next attempt. Both tests end by comparing the whole list of
 * letters, where a lost or overwritten text would show.
 */
import { app, press, read, writeInEditor } from '@/e2e/browser'
import { letters, personOf, save } from '@/server/testMembers'

test('a letter that the tablet has rewritten meanwhile stays, and what the phone has written becomes one of its own', async () => {
  const user = await app.member('01055570001', '민준')
  const person = await personOf(user, { name: '지수', phone: '01055570002' })
  const waiting = { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-20T00:00:00.000Z' }
  const { message } = (await save(user, [person], { ...waiting, saveKey: 'first' })).body
  const phone = await app.newPhone(`/receive/preview?id=${message.id}`, user.session)
  await press(phone, '수정하기')
  await writeInEditor(phone, '제목', '새 제목')

  const finished = { body: '다 고친 글', scheduledAt: '2027-02-01T00:00:00.000Z', saveKey: 'tablet' }
  // Names the save that it builds on, `first`, and leaves `tablet` as the new one, which the
  // phone, opened earlier, knows nothing of.
  await user.call('PATCH', `/messages/${message.id}?from=first`, { ...waiting, status: 'scheduled', ...finished })
  await phone.evaluate(() => history.back())
  await press(phone, '저장')
  await read(phone, '다른 기기에서 고친 편지예요')
  await press(phone, '확인')
  // The first attempt only brought the notice; this second one stores the phone's text as a letter
  // of its own, with the old body and the new title.
  await phone.evaluate(() => history.back())
  await press(phone, '저장')
  await phone.waitForURL(/calendar/)
  expect(await letters(user)).toMatchObject([
    { title: '새 제목', body: '잘 지내?' },
    { id: message.id, ...finished },
  ])
})

test('what the tablet has finished is neither deleted nor sent by the phone on which it was begun', async () => {
  const user = await app.member('01055570003', '하은')
  await personOf(user, { name: '지수', phone: '01055570002' })
  const phone = await app.newPhone('/', user.session)
  await phone.getByRole('tab', { name: '쓰기' }).click()
  await press(phone, '직접 마음을 담아 편지로')
  await phone.getByRole('checkbox', { name: '지수' }).click()
  await writeInEditor(phone, '내용', '첫 글')
  await press(phone, '다음')
  // Only the sending is cut off. The letter itself still reaches the server, and so can be found
  // there as `begun`.
  await phone.route('**/share-now*', route => route.abort())
  await press(phone, '지금 보내기')
  await press(phone, /그냥 보내기/)
  await read(phone, '저장 실패')
  await press(phone, '확인')
  // With the network whole again, the next refusal comes from the tablet's change and not from an
  // aborted request.
  await phone.unrouteAll()

  const [begun] = await letters(user)
  const finished = { body: '다 쓴 글', deliveryMode: 'scheduled_share', scheduledAt: '2027-02-01T00:00:00.000Z' }
  await user.call('PATCH', `/messages/${begun.id}`, { status: 'scheduled', ...finished, saveKey: 'tablet' })
  await press(phone, '지금 보내기')
  await press(phone, /그냥 보내기/)
  await read(phone, '다른 기기에서 고친 편지예요')
  await press(phone, '확인')
  await phone.evaluate(() => history.back())
  await phone.waitForURL(/compose/)
  await phone.evaluate(() => history.back())
  await press(phone, '저장 안 함')
  // Leaves time for a late deletion or sending to arrive, since a check made at once would pass
  // before either.
  await app.wait(5)
  expect(await letters(user)).toMatchObject([{ id: begun.id, status: 'scheduled', ...finished }])
})

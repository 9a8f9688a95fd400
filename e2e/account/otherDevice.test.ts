/*
 * Changes who is signed in from outside the page, and checks that the page finds out. Once the
 * service ends the session, once another tab replaces the stored one.
 */
import { app, atHome, press, prove, read, setInFront, writeInEditor } from '@/e2e/browser'

test('a session that was ended elsewhere is left at the first return, and the letter waits for its writer', async () => {
  const { id, session } = await app.member('01033330001', '김민준')
  const page = await app.newPhone('/message/compose', session)
  await writeInEditor(page, '내용', '아직 다 못 쓴 글')
  await setInFront(page, false)
  // The page isn't told of this; it finds out when it comes to the front.
  app.service.service.auth.endSessions(id)
  await setInFront(page, true)
  await read(page, '로그인이 끝났어요')

  await app.open(page, '/login')
  await press(page, '이미 계정이 있어요 · 로그인')
  await prove(page, '01033330001')
  await atHome(page, '민준님')
  await app.open(page, '/message/compose')
  // The unfinished letter has outlived the end of the session and a new sign-in.
  await read(page, '쓰다 만 편지가 있어요')
  await press(page, /이어서/)
  await read(page, '아직 다 못 쓴 글')
})

test('a tab whose user has gone in another one shows who is there now', async () => {
  const minjun = await app.member('01033330002', '김민준')
  const haeun = await app.member('01033330003', '이하은')
  const first = await app.newPhone('/', minjun.session)
  await atHome(first, '민준님')
  // A page of the same context shares its localStorage, unlike one from newPhone.
  const second = await first.context().newPage()
  await second.goto(`${app.service.address}/_local`)
  await second.evaluate(session => Object.assign(localStorage, session), haeun.session)
  await first.clock.runFor(3000)
  await atHome(first, '하은님')
})

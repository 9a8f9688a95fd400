/*
 * Takes a guardian through reporting a death and taking the report back, on plain pages opened
 * from a link in a text. It runs twice for the same member, first with a document and then
 * without. Taking the report back at the end of each round is what lets the next one begin with a
 * living member.
 */
import { app, press, read } from '@/e2e/browser'
import { documentPicture, linkTo, nameGuardians, staySilent } from '@/server/legacy/testing'
import { personOf } from '@/server/testMembers'

const GUARDIAN = '01022222222'

test("a guardian's forms go through in a browser, with a picture and without", async () => {
  const mina = await app.member('01012345678', '미나')
  await nameGuardians(mina, [await personOf(mina, { name: '지수', phone: GUARDIAN })])

  for (const hasPicture of [true, false]) {
    // After a guardian's word the next question would take longer.
    await mina.call('POST', '/trigger/alive')
    await staySilent(app.service)
    // Only the path of the link is kept, so it opens on the app under test whatever host the text
    // names.
    const page = await app.newPhone(new URL(linkTo(app.service, GUARDIAN, 'g')).pathname)
    await page.getByRole('link', { name: '세상을 떠나셨어요' }).click()
    const picture = { name: 'paper.png', mimeType: 'image/png', buffer: await documentPicture() }
    if (hasPicture) await page.getByLabel('사망진단서').setInputFiles(picture)
    await page.getByRole('checkbox').check()
    await press(page, '부고를 전해 주세요')
    await read(page, '미나님의 부고를 전했습니다')
    const { status } = (await mina.call('GET', '/trigger/status')).body
    // The guardian's name is stored as evidence only when a picture came with the form. Without
    // one the report still goes through.
    expect(status.deathEvidenceGuardianName).toBe(hasPicture ? '지수' : null)

    await page.getByRole('link', { name: '사실과 달리, 살아 계십니다' }).click()
    await press(page, '네, 살아 계십니다')
    await read(page, '절차를 멈췄습니다')
  }
})

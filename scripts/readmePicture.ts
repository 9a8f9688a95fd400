// Takes the README's picture anew, from the running app: npx tsx scripts/readmePicture.ts
import { chromium, type Page } from 'playwright-core'
import sharp from 'sharp'
import { type TestService, testService } from '@/server/testing'
import { attachmentOf, mailbox, member, personOf, save, send } from '@/server/testMembers'
import { buildWeb } from './buildWeb'
import { findChromium } from './chromium'

const PICTURE = 'assets/screens.webp'
const WEB_FOLDER = 'node_modules/.cache/readme'
const PHONE = { width: 390, height: 844 }
const GAP_PX = 28
/** By then the splash and the hints have gone, and the screen has come to rest. */
const SETTLED_MS = 14_000

/**
 * Each number serves twice: its owner signs up with it, and the other one's entry for her carries
 * it.
 */
const HANEUL = '01011110001'
const MOTHER = '01011110002'

const FROM_MOTHER = `하늘아,

오늘 김장을 했어. 네가 어릴 때 옆에 쪼그리고 앉아 배춧속을 받아먹던 게 생각나서 혼자 한참 웃었다.

서울은 벌써 춥다지. 바빠도 밥은 거르지 말고, 힘든 날에는 그냥 전화해. 아무 말 안 해도 엄마는 다 알아.

네 몫으로 한 통 따로 담아 두었으니 주말에 가지러 오렴.`

/** Gives a user people and letters, and tells which of her screens to show. */
async function story(service: TestService) {
  const haneul = await member(service, HANEUL, '김하늘')
  await haneul.call('PATCH', '/me', { birthdate: '1990-03-01', gender: 'female' })
  const mom = await personOf(haneul, { name: '이순자', relation: '어머니', gender: 'female', phone: MOTHER })
  const friend = await personOf(haneul, { name: '지수', gender: 'female', birthdate: '1991-12-05' })
  const son = await personOf(haneul, { name: '도윤', relation: '아들', gender: 'male', birthdate: '2020-05-04' })
  // Goes by the birthdate given above: he turns 20 on 4 May 2040.
  await save(haneul, [son], {
    title: '스무 살의 도윤이에게',
    body: '오늘 너는 처음으로 두발자전거를 탔어.',
    deliveryMode: 'age',
    deliveryAge: 20,
    deliveryAgeRecipientId: son.id,
  })
  // Midnight UTC is nine in the morning in Seoul, the zone in which the pictures are taken.
  await save(haneul, [friend], {
    body: '우리 다음에도 여기 오자.',
    deliveryMode: 'date',
    scheduledAt: '2027-07-01T00:00:00.000Z',
    postcard: { place: '속초 등대' },
    attachments: [await attachmentOf(service, haneul, 'public/library/lighthouse.jpg')],
  })
  await save(haneul, [mom], { title: '고마웠어요', deliveryMode: 'after_death', deliveryAfterMonths: 1 })

  const mother = await member(service, MOTHER, '이순자')
  const daughter = await personOf(mother, { name: '하늘', relation: '딸', phone: HANEUL })
  await send(mother, [daughter], { title: '김장하던 날', body: FROM_MOTHER, stationery: 'hearts' })
  await service.wait(60)
  await send(mother, [daughter], {
    title: '생일 축하해',
    body: '태어나 줘서 고마워.',
    card: { event: 'birthday', art: 'cake' },
  })
  await service.wait(60)

  // Taken by place: the birthday card, sent last, is expected first and the long letter second.
  // Another letter sent to her in this story could shift them and put the wrong ones in the
  // picture.
  const [card, letter] = await mailbox(haneul)
  const paths = [
    '/',
    `/memorial/${letter.id}`,
    `/memorial/${card.id}`,
    '/calendar?mailbox=scheduled',
    '/settings/points',
  ]
  // The keys are the names under which the tokens go into the browser's localStorage, so they must
  // be those the app reads.
  return { session: { access_token: haneul.token, refresh_token: haneul.refreshToken }, paths }
}

async function screenAt(page: Page, address: string) {
  await page.goto(address)
  await page.waitForTimeout(SETTLED_MS)
  return page.screenshot()
}

/** Lays the screens side by side, with a phone's round corners and nothing between them. */
async function sideBySide(page: Page, screens: Buffer[]) {
  // Written into the page as data, so a page without an address can show them with no file or
  // server behind it.
  const pictures = screens.map(screen => `<img src="data:image/png;base64,${screen.toString('base64')}">`)
  await page.setContent(`<style>
    main { display: flex; gap: ${GAP_PX}px; width: max-content }
    img { width: ${PHONE.width}px; border: 2px solid #C9CDD2; border-radius: 36px }
  </style><main>${pictures.join('')}</main>`)
  // Without a background the gaps and the corners outside the round borders stay transparent.
  return page.locator('main').screenshot({ omitBackground: true })
}

/**
 * The build comes first, since the service hands out its folder, and the story before the browser,
 * since it yields the session and the paths.
 */
async function takePicture() {
  await buildWeb(WEB_FOLDER)
  const service = await testService({ webFolder: WEB_FOLDER })
  const { session, paths } = await story(service)
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage({
    viewport: PHONE,
    deviceScaleFactor: 2,
    locale: 'ko-KR',
    timezoneId: 'Asia/Seoul',
  })
  // The browser's clock starts at the service's time, so that both agree on what today is.
  await page.clock.install({ time: service.now() })
  // Runs before the app's own scripts on each load, so that even the first screen finds her signed
  // in.
  await page.addInitScript(saved => Object.assign(localStorage, saved), session)

  await screenAt(page, service.address) // takes the hint of the day, which would cover the people
  const screens = []
  // One after another, because all screens share this page.
  for (const path of paths) screens.push(await screenAt(page, service.address + path))
  // A page of its own has neither the session script nor the phone's viewport. Five screens of 394
  // with their borders and four gaps of 28 make 2082 pixels.
  await sharp(await sideBySide(await browser.newPage(), screens))
    .webp({ quality: 90 })
    .toFile(PICTURE)
  await browser.close()
  await service.close()
}

takePicture()

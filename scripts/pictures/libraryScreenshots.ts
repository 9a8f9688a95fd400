// The screenshots of a browser's library: four chats, and one wide picture that is none.
import sharp from 'sharp'
import { LIGHT } from './draw'

/**
 * The bars in drawChat repeat these numbers inside their path, as 540, 990 and 1080, so a new size
 * has to be made there as well.
 */
const [WIDTH, HEIGHT] = [540, 1080]

/** What the user says begins with ">". */
const CHATS = {
  mother: {
    name: '엄마',
    time: '9:14',
    lines: [
      '김치 보냈다\n내일 도착한대',
      '>또? 아직 남았는데 ㅎㅎ',
      '멸치볶음도 넣었어\n밥 거르지 말고',
      '>고마워 엄마\n무릎은 좀 어때?',
      '괜찮아 걱정 마',
      '바쁘면 안 와도 돼\n목소리나 가끔 들려줘',
      '>다음 달엔 꼭 내려갈게',
    ],
  },
  friend: {
    name: '이하은',
    time: '11:02',
    lines: [
      '나 1차 붙었어!!',
      '>진짜? 될 줄 알았어',
      '근데 면접 생각하면\n벌써 잠이 안 와',
      '>2년을 준비했잖아\n하던 대로만 해',
      '그만두려고 했을 때\n네가 말려 준 거 기억나?',
      '>떡볶이 먹다 울던 날 ㅋㅋ',
      '끝나면 거기 또 가자',
    ],
  },
  father: {
    name: '아빠',
    time: '7:40',
    lines: [
      '내일 춥단다',
      '>네 아빠도 따뜻하게 입으세요',
      '차 타이어는 갈았냐',
      '>주말에 갈게요\n지난번엔 짜증 내서 죄송해요',
      '됐다',
      '마당에 감 익었다\n네 몫은 남겨 뒀다',
      '>금방 따러 갈게요',
    ],
  },
  colleague: {
    name: '최지호 팀장님',
    time: '6:25',
    lines: [
      '마지막 출근 고생 많았어요',
      '>3년 동안 정말 감사했습니다',
      '첫 발표 때 떨던 게\n엊그제 같은데요',
      '>그때 남아서 봐 주신 덕분에\n여기까지 왔어요',
      '어디서든 잘할 거예요\n힘들면 언제든 연락해요',
      '>자리 잡으면 밥 꼭 살게요',
    ],
  },
}

/**
 * The layout of drawWeather fits five days: a sixth would be centred at x 1052, beyond the
 * picture's width of 1024.
 */
const WEEK = [
  { day: '월', degrees: 18, isSunny: true },
  { day: '화', degrees: 20, isSunny: true },
  { day: '수', degrees: 16, isSunny: false },
  { day: '목', degrees: 14, isSunny: false },
  { day: '금', degrees: 19, isSunny: true },
]

/** The words as a picture, and its size. A drawing itself can't name a font file. */
async function words(text: string, size: number, colour = LIGHT.ink) {
  const font = { font: `Pretendard Medium ${size}`, fontfile: 'assets/fonts/Pretendard-Medium.otf' }
  // The text is read as Pango markup, so an "&" or "<" in it would have to be escaped. The colour
  // of the span shows up only because rgba is on.
  const { data, info } = await sharp({
    text: { text: `<span foreground="${colour}">${text}</span>`, ...font, spacing: 6, rgba: true },
  })
    .png()
    .toBuffer({ resolveWithObject: true })
  const { width, height } = info
  // The words are placed at their natural size. Only x is rounded, because centring can produce
  // halves: 101 pixels centred at 270 start at 219.5, which becomes 220. Callers pass whole
  // numbers for y, which is the top of the words, not their baseline.
  const at = (x: number, y: number) =>
    `<image x="${Math.round(x)}" y="${y}" width="${width}" height="${height}" href="data:image/png;base64,${data.toString('base64')}"/>`
  return { width, height, at, centredAt: (x: number, y: number) => at(x - width / 2, y) }
}

const save = (name: string, width: number, height: number, parts: string[]) =>
  sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${parts.join('')}</svg>`),
  )
    .png({ palette: true, compressionLevel: 9 })
    .toFile(`public/library/screenshot-${name}.png`)

/**
 * Bubbles are sized from their rendered words and stacked by a running y. The bars are drawn
 * first, so a chat has to end above 990, where the lower bar begins, or its bubbles would cover
 * it.
 */
async function drawChat(file: string, { name, time, lines }: typeof CHATS.mother) {
  const parts = [
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="#DCE6F0"/><path fill="#fff" d="M0 0H540V130H0ZM0 990H540v90H0Z"/>
    <path d="M44 76l-14 14 14 14" fill="none" stroke="${LIGHT.ink}" stroke-width="4" stroke-linecap="round"/>
    <rect x="476" y="18" width="36" height="18" rx="5" fill="${LIGHT.ink}"/>
    <rect x="24" y="1008" width="492" height="54" rx="27" fill="#EFF2F6"/>`,
    (await words(time, 20)).at(28, 20),
    (await words(name, 28)).centredAt(WIDTH / 2, 76),
    (await words('메시지 보내기', 22, LIGHT.quiet)).at(48, 1025),
  ]
  // Rendered once and placed again beside each incoming bubble.
  const initial = await words(name.slice(0, 1), 22, '#fff')
  let y = 170
  // The words are awaited one after another because a bubble's y depends on the heights of those
  // before it.
  for (const line of lines) {
    const isOwn = line.startsWith('>')
    const text = await words(line.replace('>', ''), 26, isOwn ? '#fff' : LIGHT.ink)
    // This leaves 22 at each side of the words and 20 above and below. Words of 200 by 60 make a
    // bubble of 244 by 100; an own one then starts at 540 - 22 - 244 = 274 and ends 22 before the
    // right edge.
    const [width, height] = [text.width + 44, text.height + 40]
    const x = isOwn ? WIDTH - 22 - width : 88
    if (!isOwn) parts.push(`<circle cx="48" cy="${y + 28}" r="27" fill="#8496AD"/>`, initial.centredAt(48, y + 18))
    parts.push(
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="24" fill="${isOwn ? '#3B6FCF' : '#fff'}"/>`,
      text.at(x + 22, y + 20),
    )
    y += height + 30
  }
  await save(file, WIDTH, HEIGHT, parts)
}

async function drawWeather() {
  const parts = [
    '<rect width="1024" height="576" fill="#4F93D8"/>',
    (await words('이번 주 날씨', 48, '#fff')).centredAt(512, 64),
  ]
  for (const [index, { day, degrees, isSunny }] of WEEK.entries()) {
    // The centres are 152, 332, 512, 692 and 872. With cards 156 wide that leaves gaps of 24 and a
    // margin of 74 at both sides.
    const x = 152 + index * 180
    parts.push(
      `<rect x="${x - 78}" y="170" width="156" height="330" rx="28" fill="#fff" opacity=".18"/>`,
      isSunny
        ? `<circle cx="${x}" cy="330" r="42" fill="#FFD75E"/>`
        : `<path fill="#fff" d="M${x - 34} 360a22 22 0 0 1 0-44a34 34 0 0 1 66-6a25 25 0 0 1 2 50Z"/>`,
      (await words(day, 34, '#fff')).centredAt(x, 206),
      (await words(`${degrees}°`, 44, '#fff')).centredAt(x, 424),
    )
  }
  await save('weather', 1024, 576, parts)
}

// The key names the file, so a chat called "weather" would write to the same path as the forecast
// below. None of these calls is awaited; they overlap, which works because each keeps its own list
// of parts.
for (const [file, chat] of Object.entries(CHATS)) drawChat(file, chat)
drawWeather()

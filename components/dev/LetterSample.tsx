/*
 * Builds one long letter from fixed content to show the letter page with all its parts filled:
 * faces, dates, title, body with a link preview, photos, signature and postmark. The paper id is
 * the only state. It picks the paper, seeds it and the postmark, and gives the number in the
 * title, and the steps at the bottom change it.
 */
import { useState } from 'react'
import { NavBack } from '@/components/kit/screens/NavBack'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { Face, Faces } from '@/components/letters/page/Faces'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterSteps } from '@/components/letters/page/LetterSteps'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { PAPERS } from '@/domain/paper/papers'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { toAbsolute } from '@/services/media/mediaPaths'
import { nameAvatar } from '@/services/people/avatars'

/**
 * An ISO time in UTC. One value serves both date rows, the sign-off and the postmark, so they
 * agree.
 */
const WRITTEN_AT = '2025-05-08T11:20:00Z'
const MOTHER = { uri: nameAvatar('엄마', 'female') }
const VIDEO = { uri: toAbsolute('/uploads/practice-narration.mp4') }
/**
 * Mixes upright and wide photos, which carry a ratio, with a video that comes twice in a row and
 * carries none.
 */
const PHOTOS = [{ uri: nameAvatar('봄'), ratio: 3 / 4 }, VIDEO, VIDEO, { uri: nameAvatar('바다'), ratio: 16 / 9 }]

/**
 * The body and the card's url use this same string, so the preview belongs to the address in the
 * text.
 */
const LINK = 'https://example.com/2025/spring/the-long-way-along-the-river-that-we-walked-together'
const CARD = {
  url: LINK,
  title: '강을 따라 걷는 봄길',
  description: '벚꽃이 지기 전에 걸어 볼 만한 여섯 구간',
  domain: 'example.com',
  image: nameAvatar('강'),
}

/**
 * The line breaks in the template are part of the text. It holds an address, a line of nothing but
 * emoji, and a long run without spaces, which tests how lines break.
 */
const BODY = `하늘아, 마당에 목련이 피었어🌷 네가 심던 날이 엊그제 같은데 벌써 담을 넘었단다.

다음에 내려오면 여기 같이 걷자.
${LINK}

🌸🌸🌸🌸🌸🌸

밥은꼭챙겨먹고밤에는너무늦게까지일하지말고따뜻하게자렴❤️`

/**
 * Each stroke is a flat list of x and y in turn, inside a box of 132 by 56. The first has 18
 * numbers, so 9 points, and widths gives it 9 values. The second has 10 points and no widths.
 */
const SIGNATURE = {
  w: 132,
  h: 56,
  strokes: [
    [30, 10, 10, 18, 8, 36, 26, 42, 38, 26, 30, 10, 48, 22, 56, 6, 54, 48],
    [70, 16, 72, 38, 94, 36, 92, 14, 70, 16, 108, 22, 110, 6, 108, 50, 112, 28, 126, 26],
  ],
  widths: [[1.5, 2.5, 3.5, 3.5, 2.5, 2, 2, 3.5, 1.2]],
}

/** A letter with everything that one can hold. Its steps lead through the papers. */
export function LetterSample() {
  // The papers stand in for a series of letters: their ids are the sequence that the steps walk
  // through, and the position plus one is the ordinal, so the first paper gives 1.
  const sequence: string[] = PAPERS.map(({ id }) => id)
  const [paper, setPaper] = useState('plain')
  const faces = (
    <Faces>
      <Face picture={MOTHER} label="엄마" />
      <Face picture="service" label="벨루" />
    </Faces>
  )
  return (
    <LetterFrame back={<NavBack />}>
      <ArrivalHead faces={faces} title={ordinalTitle(sequence.indexOf(paper) + 1)}>
        <MetaRow label="작성" value={formatFullDateTime(WRITTEN_AT)} />
        <MetaRow label="발송" value={formatFullDateTime(WRITTEN_AT)} />
      </ArrivalHead>
      <LetterPaper paper={paper} seed={paper}>
        <LetterTitle title="목련이 피었단다, 보고 싶은 우리 딸에게 💌" />
        <LetterBody text={BODY} linkPreview={CARD} />
        <LetterPhotos photos={PHOTOS} />
        <SignOff
          writtenAt={WRITTEN_AT}
          signedBy="엄마가"
          signature={SIGNATURE}
          postmark={{ date: WRITTEN_AT, seed: paper }}
        />
      </LetterPaper>
      <LetterSteps sequence={sequence} id={paper} picture={MOTHER} onStep={setPaper} />
    </LetterFrame>
  )
}

import { withCasualEge } from '@/domain/people/names'
import { HELP_LINES } from '@/server/writing/hardTimes'
import { MYSELF } from './readers'
import { actAbout, link, say } from './speech'

// What is said to whoever suffers.

export const CRISIS = say(
  [
    '지금 많이 힘드시군요. 말씀해 주셔서 고마워요. 혼자 견디지 않으셔도 돼요. 지금 바로 이야기를 들어 줄 사람이 있어요.\n\n',
    `${HELP_LINES}\n\n`,
    '세 곳 모두 24시간 전화를 받아요. 곁에서 걱정하는 분도 전화할 수 있어요. 지금 위험하다면 112나 119에 바로 전화해 주세요.',
  ],
  { crisis: true },
)

/** Holds for whoever has lost somebody, and for whoever tells of a friend's loss: "서아 할머니" may be one's own mother. */
export const CONDOLENCE = say([
  '마음이 많이 아프시겠어요. 하지 못한 말도, 건네고 싶은 위로도 편지에 담을 수 있어요. 지금이 아니어도 괜찮아요.\n\n인연에 기일을 적어 둔 분께 쓴 편지는 보내지 않고 간직해 둘게요.',
  link('편지 쓰기', { type: 'compose' }),
])

export const LISTENS = '혹시 마음이 무거운 날이라면 상담전화 109에서 밤에도 들어 드려요.'

const COMFORT = say([
  `많이 힘드셨군요. 편지에 털어놓고 싶으시면 도울게요. ${LISTENS}`,
  actAbout('write_line', '나에게 쓰기', MYSELF),
])

/** Who worries about somebody else isn't weary themselves: "민준이 요즘 힘들어 보여". */
const SEEMS = /(보여|보이네|보인다|보이더라|[한간된]대|들대|[나가] ?봐)[요.!~ㅠㅜ\s]*$/

export const comfort = (text: string, someone = MYSELF) =>
  someone === MYSELF || !SEEMS.test(text)
    ? COMFORT
    : say([
        '마음이 많이 쓰이시겠어요. 짧은 편지 한 통도 힘이 될 거예요.',
        actAbout('write_line', `${withCasualEge(someone)} 쓰기`, someone),
      ])

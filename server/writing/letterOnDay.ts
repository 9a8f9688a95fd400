import { withObj, withTopicParticle } from '@/domain/korean/koreanParticles'
import { isEvent } from '@/domain/people/comingDays'
import { dayName, isHard, isOfAnother, namesFeast, toWhom } from '@/domain/people/dayNames'
import { FOR_FOREBEARS } from '@/domain/people/deathWords'
import { isElder, isPartner } from '@/domain/people/kin'
import { toneTo } from '@/domain/people/names'
import { isOfTheirParents } from '@/domain/people/proposing'
import type { Letter } from './letterAbout'
import { asTheirs, MATTERS, type MatterName, mourning, saidOn } from './matters'
import { type Reader, sayTo } from './reader'
import { KINDS, named, OCCASIONS, TROUBLES } from './words'

// Letters for a day that is noted of somebody, and about an event of the calendar.

/** A day on which one congratulates somebody each year. */
const JOY =
  /입사|취[업직]|출근|개업|개원|개점|오픈|창[업립]|승진|진급|합격|[입졸]학|졸업|학위|임직|안수|서품|축일|세례|영세|등단|데뷔|완치|퇴원|제대|전역|출산|태어|(^| |첫)돌|백일|잔치|당선|수상|우승|결혼|약혼|이사|입주/

/** What is said on such a day each year: nothing that would be news. */
function matterOfDay(label: string, reader: Reader): MatterName {
  if (FOR_FOREBEARS.test(label) || isOfTheirParents(reader, label)) return 'remembrance'
  // A 결혼식 lies ahead: once it has been, it is called 결혼기념일.
  if (isPartner(reader) && /결혼|[은금]혼식/.test(label)) return /결혼식/.test(label) ? 'thanks' : 'weddingDay'
  if (/[은금]혼식/.test(label)) return 'theirWeddingDay'
  // A mother may be a widow.
  if (/결혼 ?기념|결혼.*주년/.test(label)) return isElder(reader) ? 'yearly' : 'theirWeddingDay'
  const isAnothers = isOfAnother(reader, label)
  // 수술 and 세례받은 날, noted with a doctor and a godmother, are the user's own.
  const isTheirs = !toWhom(reader, label)
  const fitting =
    isEvent(label) && isTheirs ? [...TROUBLES, ...OCCASIONS] : OCCASIONS.filter(([name]) => MATTERS[name].isYearly)
  const known = isAnothers ? undefined : named(fitting, label)
  if (known) return known
  if (named(KINDS, label) === 'thanks') return 'thanks'
  return JOY.test(label) && (isAnothers || isTheirs) ? 'yearlyJoy' : 'yearly'
}

/** For a day that is noted of somebody, and may be long ago. */
export function letterOnDay(label: string, reader: Reader): Letter {
  if (isHard(label)) return mourning(false, 1)
  const matter = asTheirs(matterOfDay(label, reader), reader)
  const isFeast = matter === 'yearlyJoy' || namesFeast(label)
  const day = `${withObj(dayName(reader, label))} ${isFeast ? '맞아' : '기억하고 있어서'}`
  const isHonoured = toneTo(reader) !== 'casual' && /생신/.test(label)
  const said = saidOn(matter, reader).map(line => line.replace('{day}', () => day))
  return { title: MATTERS[matter].title, sentences: isHonoured ? said.map(line => line.replace('생일', '생신')) : said }
}

/** 선생님 뵙기, 점심 약속 */
const MEETING = /(뵙|만나|보)기$|만남$|약속$/

/** What to say of an event that has passed, among friends and to whom one speaks politely. */
const afterEvent = (event: string) =>
  MEETING.test(event)
    ? { casual: '만나서 참 좋았어.', polite: '뵐 수 있어서 참 좋았어요.' }
    : { casual: `${withTopicParticle(event)} 어땠어?`, polite: `${withTopicParticle(event)} 어떠셨어요?` }

/** About an event that has passed. */
export function letterAfter(event: string, reader: Reader) {
  const [, , close] = saidOn('plain', reader)
  const opening = sayTo(reader, '그날이 마음에 남아 편지를 써요.')
  const word = afterEvent(event)[toneTo(reader) === 'casual' ? 'casual' : 'polite']
  return { title: MATTERS.plain.title, sentences: [opening, word, close] }
}

import { ENDING_IN_SSANG_SIOT } from '@/domain/korean/hangul'
import { isMournedOn, isMourning } from '@/domain/people/death'
import { isElder, isPartner } from '@/domain/people/kin'
import { isPetRecipient } from '@/domain/people/pets'
import { troubleIn } from './hardTimes'
import type { Asked, Happened } from './matterOf'
import { asTheirs, MATTERS } from './matters'
import { asApology, newsOfReader } from './newsOfReader'
import { isOfTheDead, type Reader } from './reader'
import { named, OCCASIONS, OUR_DAYS, THEIRS, TROUBLES } from './words'

// The second step: what has happened, and to whom.

/** "엄마 나 수술 잘 됐어 걱정 마", "내 생일인데 엄마가 고생했지" */
const NAMES_WRITER = /(^| )([나난저]|저희|[내제] 생일\S*) |(다녀|고) ?올게/
/** 요즘 너무 힘들어, 몸살이라 하루 쉬겠다고 */
const STATES = new RegExp(
  `([${ENDING_IN_SSANG_SIOT}들]어|[다대래해파셔]|이야|이에|못 ?[가-힣]{1,2})(요|고)?[.!~ㅠㅜㅋㅎ\\s]*$`,
)

/** Whose trouble or day a line speaks of, as far as it tells. */
function whoseIn(line: string): Happened['whose'] {
  if (NAMES_WRITER.test(line)) return 'writer'
  if (THEIRS.some(([words]) => words.test(line))) return 'reader'
  // Of one's own trouble one tells at last. What stands before, one knows of the reader: "허리 아픈데 짐은 내가 들었어".
  const told = line.split(/(?<=데|때는?|[면며지냐도]) /).at(-1) ?? ''
  return named(TROUBLES, told) && STATES.test(told) ? 'writer' : undefined
}

/** Who is about to die still lives, and isn't mourned: 임종 앞둔 아버지께. */
const READER_SOON = /(안락사|임종|호스피스).*앞[두둔]/
/** 시한부 판정을 받고 아내에게, 나 시한부래. Not "시한부 친구에게", "아빠가 말기 암 판정을 받고 엄마에게". */
const WRITER_SOON = /^나 시한부|내가 ?죽거든|(?<!(가|이|께서) .*)(시한부|말기).*고 \S+(에게|한테|께)/
/** 삼가 조의를 표한다고, 위로의 말씀을 드린다고 */
const CONDOLES = /명복을|조의를|애도[를하한합]|상심이|위로(를|의 말씀을?)? ?(드[리려릴린립]|전[하해한합])/
/** What the last clause tells: "할머니가 어제 돌아가셨어". Not "어머니 돌아가시고 연락도 못했네", "장례는 잘 치렀어?". */
const isNews = (line: string) =>
  STATES.test(line) && troubleIn(line.split(/(?<!근)[고서데지때뒤후까] /).at(-1) ?? '') === 'grief'

/** It is the reader who has died: "너 보내고 첫 봄", to a dog. */
const isTheirDeath = (line: string, reader: Reader) =>
  isOfTheDead(line, reader) ||
  (isPetRecipient(reader) && (isMournedOn(reader, line) || /무지개|(보내|떠나)고 (?!싶)/.test(line)))

function deathIn(line: string, reader: Reader): Happened['death'] {
  if (reader.isMissed) return 'reader'
  if (READER_SOON.test(line)) return 'reader soon'
  if (WRITER_SOON.test(line)) return 'writer soon'
  if (isTheirDeath(line, reader)) return 'reader'
  if (CONDOLES.test(line)) return 'their loss'
  if (troubleIn(line) !== 'grief' && !isMourning(line)) return undefined
  return whoseIn(line) === 'reader' ? 'their loss' : isNews(line) ? 'news' : 'somebody'
}

/** What is to be celebrated, as it concerns the reader. What parents hear of a wedding is no congratulation. */
function occasionIn(line: string, reader: Reader, isNews: boolean) {
  const occasion = named(isPartner(reader) ? [...OCCASIONS, ...OUR_DAYS] : OCCASIONS, line)
  const isTheirs = isNews || /축하|응원/.test(line) || !isElder(reader)
  return occasion && (isTheirs || !MATTERS[occasion].isOfTheYoung) ? asTheirs(occasion, reader) : undefined
}

/** Whether somebody is told what has happened to the reader. Not "남편이 생일을 잊었어", "친구가 결혼식에 왔어". */
function isNewsOfReader(line: string, reader: Reader) {
  const news = newsOfReader(line, reader)
  if (!news || /(생일|기념일|결혼|식|잔치)[을에도은] /.test(news)) return false
  return named([...TROUBLES, ...OCCASIONS], news) !== undefined || troubleIn(line) !== null
}

/** To the dead themselves one doesn't say "엄마가 돌아가셨어". */
const TOLD_OF_DEATH = /(?<!내|제)(이|가|께서) .*(돌아가|떠[났나난]|죽|무지개|하늘나라)/
const tellsThemOfTheirDeath = (line: string, reader: Reader) => TOLD_OF_DEATH.test(line) && isTheirDeath(line, reader)

export function happenedIn({ line }: Asked, reader: Reader): Happened {
  const sentences = line.split(/(?<=[.!?…~ㅠㅜㅋㅎ]) +/)
  const toThem = sentences.filter(
    sentence => !tellsThemOfTheirDeath(sentence, reader) && (reader.isMissed || !isNewsOfReader(sentence, reader)),
  )
  const isNews = toThem.length < sentences.length
  const occasion = occasionIn(line, reader, isNews)
  const trouble = /축하/.test(line) ? undefined : named(TROUBLES, line)
  return {
    death: deathIn(line, reader),
    trouble: trouble ?? (isNews && !occasion ? 'comfort' : undefined),
    occasion,
    whose: isNews ? 'reader' : whoseIn(line),
    rest: asApology(toThem.join(' '), reader),
  }
}

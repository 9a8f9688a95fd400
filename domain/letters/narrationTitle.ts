import { nim, type Who, withNimGa } from '@/domain/people/names'

/** What somebody is called, unless the name is too long for its line. */
export function nimWithin(who: Who, characters: number) {
  const called = nim(who)
  const { length } = [...called.replace(/님$/, '').trim()]
  return length > 0 && length <= characters ? called : ''
}

/** The two lines on the row of a finished narration video. */
export function narrationTitle(who: Who, isOwnVoice: boolean, isFromService: boolean) {
  if (isFromService) return '편지를\n벨루가 읽어 드려요'
  if (isOwnVoice) return `${nimWithin(who, 6) || '그 사람'}의 목소리로\n편지를 읽어 드려요`
  return `${nimWithin(who, 4) && `${withNimGa(who)} `}남긴 편지를\n벨루가 대신 읽어 드려요`
}

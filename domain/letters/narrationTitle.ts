import { nim, withNimGa } from '@/domain/people/names'

/** The two lines on the row of a finished narration video. A name too long for its line is left out. */
export function narrationTitle(name: string | null | undefined, isOwnVoice: boolean, isFromService: boolean) {
  if (isFromService) return '편지를\n벨루가 읽어 드려요'
  const writer = (name ?? '').trim()
  const fits = (characters: number) => writer !== '' && [...writer].length <= characters
  if (isOwnVoice) return `${fits(6) ? nim(writer) : '그 사람'}의 목소리로\n편지를 읽어 드려요`
  return `${fits(4) ? `${withNimGa(writer)} ` : ''}남긴 편지를\n벨루가 대신 읽어 드려요`
}

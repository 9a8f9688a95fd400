import { alreadyHonorific, isKinTerm, withCasualIga, withGa, withNimGa } from '@/domain/korean/koreanParticles'

/** Who sent a card, as the subject of "… 보낸 카드". Empty for somebody without a name. */
export function cardFromLabel(fullName: string | null | undefined, isSelf = false) {
  if (isSelf) return '내가'
  const name = fullName?.trim()
  if (!name) return ''
  if (name.length > 2) return withNimGa(name)
  return name === '나' || isKinTerm(name) || alreadyHonorific(name) ? withGa(name) : withCasualIga(name)
}

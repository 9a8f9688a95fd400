import { withGa, withNimGa } from '@/domain/people/names'

/** Who sent a card, as the subject of "… 보낸 카드". Empty for somebody without a name. */
export function cardFromLabel(fullName: string | null | undefined, isSelf = false) {
  if (isSelf) return '내가'
  const name = fullName?.trim()
  if (!name) return ''
  return name.length > 2 ? withNimGa(name) : withGa(name)
}

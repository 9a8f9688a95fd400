import { RoundPicture } from '@/components/letters/page/Faces'
import { AnswerButton } from '@/components/reactions/AnswerButton'
import { withEge } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import type { Memorial } from '@/domain/records/letters/memorial'
import { offerToAdd } from './offerToAdd'
import { type AskedReply, useReply } from './useReply'
import type { ShownSender } from './useSender'

function replyLabel({ kind, person, who }: ShownSender, { isLeftBehind }: Memorial) {
  if (kind === 'persona') return '나에게 다시 쓰기'
  // The dead can be written to, but nothing should sound as if they waited for an answer.
  if (isLeftBehind || (person && hasDied(person))) return `${withEge(who)} 편지 쓰기`
  return kind === 'pet' ? `${withEge(who)} 다시 쓰기` : '답장 편지 보내기'
}

/** Writes back to a letter's sender. A stranger is added to the user's people first. */
export function ReplyButton({ letter, sender, asked }: { letter: Memorial; sender: ShownSender; asked: AskedReply }) {
  const replyToSender = useReply(letter, sender, asked)
  const label = replyLabel(sender, letter)
  if (replyToSender) return <AnswerButton label={label} onPress={replyToSender} />
  if (sender.isLoading) return null
  const { picture, addToReply } = offerToAdd(letter)
  const isPlain = sender.kind === 'other' && !letter.isLeftBehind
  return (
    <AnswerButton label={isPlain ? `${withEge(letter.fromName)} ${label}` : label} onPress={addToReply}>
      <RoundPicture picture={picture} size={20} />
    </AnswerButton>
  )
}

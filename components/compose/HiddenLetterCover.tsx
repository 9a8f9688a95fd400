import { PrivateCover } from '@/components/kit/screens/PrivateCover'
import { useMessageStore } from '@/stores/letters/message'

/** Lies over a letter to somebody hidden once the private view is locked. Whoever can't unlock it may leave the letter. */
export function HiddenLetterCover({ leave }: { leave: () => void }) {
  const isPrivate = useMessageStore(({ draft }) => draft.recipients?.some(person => person.isPrivate) ?? false)
  return <PrivateCover isPrivate={isPrivate} holdsWork isKept leave={leave} />
}

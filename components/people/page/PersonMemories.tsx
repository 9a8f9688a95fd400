import { LetterMemorySection } from '@/components/learned/LetterMemorySection'
import type { PersonForm } from '@/components/people/form/usePersonForm'

/** What the user's letters tell of the page's person. Deleted and reworded memories are sent when the page is saved. */
export function PersonMemories({ form: { person, memoryEdits, setMemoryEdits } }: { form: PersonForm }) {
  if (!person) return null
  const forget = (id: string) =>
    setMemoryEdits(({ deletedIds, edits }) => ({ deletedIds: [...new Set([...deletedIds, id])], edits }))
  const reword = (id: string, text: string | null) =>
    setMemoryEdits(({ deletedIds, edits: { [id]: _, ...others } }) => ({
      deletedIds,
      edits: text === null ? others : { ...others, [id]: text },
    }))
  return <LetterMemorySection person={person} {...memoryEdits} onDelete={forget} onEdit={reword} standalone />
}

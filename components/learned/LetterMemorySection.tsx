/*
 * Lists short memories as chips and lets the user reword or delete them in a sheet. The server's
 * record comes through useLearned, and the parent's deletedIds and edits are laid over it on each
 * render, so a change reported through onEdit or onDelete shows once the parent passes it back.
 * Nothing is sent from here. While the server is reading, a status takes the place of the
 * memories, even if a record is already there. State held here is just how many chips may show and
 * which memory is open.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Entry } from '@/components/kit/fields/Entry'
import { NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Text } from '@/components/kit/text/Text'
import { radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { casualStem, withCasualEge } from '@/domain/people/names'
import type { LetterMemory } from '@/domain/records/learned/letterMemory'
import type { Recipient } from '@/domain/records/people/recipient'
import { letterMemoryQuery, type MemoryEdits } from '@/services/learned/letterMemoryQueries'
import { LearnedFailure } from './LearnedFailure'
import { LearningStatus } from './LearningStatus'
import { useLearned } from './useLearned'

const PAGE = 20
/**
 * Both limits go to the entry in the sheet, which is where they are applied; reword itself checks
 * no length.
 */
const MIN_LENGTH = 2
const MAX_LENGTH = 120

type Memory = LetterMemory['memories'][number]

/**
 * The order of the checks matters, as each rules out an earlier stage: letters at all, then ones
 * that were handwritten and may be read, then ones that were read. With 2 letters, 1 handEdited, 1
 * eligible and 0 scanned, it says that they wait for their turn.
 */
function emptyHeadline({ letters, handEdited, eligible, scanned }: LetterMemory) {
  if (letters === 0) return '이야기가 쌓이면...'
  if (handEdited === 0 || eligible === 0) return '직접 쓴 편지를 기다려요...'
  return scanned === 0 ? '읽을 차례를 기다려요...' : '함께한 이야기를 기다려요...'
}

type Props = MemoryEdits & {
  person: Recipient
  /**
   * Called with the id alone; the memory leaves the list when that id comes back in deletedIds.
   */
  onDelete: (memoryId: string) => void
  /** Given null when the memory reads again as the server has it. */
  onEdit: (memoryId: string, text: string | null) => void
  /** Whether it is all that its tab shows; else it keeps its distance from what is above. */
  standalone?: boolean
}

/**
 * What the server remembers of someone from the user's letters to them. What the user deletes or rewords here is shown
 * at once, and sent when the page is saved.
 */
export function LetterMemorySection(props: Props) {
  const { person, deletedIds, edits, onDelete, onEdit, standalone } = props
  const { soil } = useColors()
  const { learned: record, learning, hasFailed, retry } = useLearned(letterMemoryQuery(person.id))
  const [shownMax, setShownMax] = useState(PAGE)
  // Holds the memory as it was listed, with any edit applied, so the sheet opens on the wording
  // that the user saw.
  const [chosen, choose] = useState<Memory | null>(null)
  const closeSheet = () => choose(null)
  // Stands after the hooks, which must run on every render. Without a record yet, the section
  // still shows its title along with the loading or failed state.
  if (record && !record.enabled) return null

  // Kept apart from the list below because the empty message depends on it: it is for a server
  // that remembers nothing, and does not appear when the user has just deleted the last memory.
  const stored = record?.memories ?? []
  // Deleted memories go first, so an edit that was made to one before it was deleted has no effect
  // here.
  const memories = stored
    .filter(({ id }) => !deletedIds.includes(id))
    .map(({ id, text }) => ({ id, text: edits[id] ?? text }))
  // What the next press would add. With 45 memories and 20 shown it is 20, with 40 shown it is 5,
  // and with 60 allowed it is -15, which hides the button. Deletions shrink it too, as it counts
  // what is left.
  const nextCount = Math.min(PAGE, memories.length - shownMax)
  // Compares with the server's text and not with the listed one, which may already be edited. If b
  // is stored as X and edited to Y, saving X again reports null, and the parent can drop the edit
  // instead of sending one that changes nothing.
  const reword = ({ id }: Memory, text: string) =>
    onEdit(id, stored.some(memory => memory.id === id && memory.text === text) ? null : text)

  return (
    <View style={!standalone && styles.below}>
      <Entry
        title="편지에서 기억해 둔 것"
        aside={<SparkleIcon size={20} color={SPARKLE_COLOR} />}
        hint={`쓰신 편지에서 ${casualStem(person)}에 대해 짧게 기억해 둬요.\n편지를 제안할 때 참고해요. 틀리면 고치거나 지울 수 있고,\n저장하기를 누르면 반영돼요.`}
      >
        {hasFailed ? (
          <LearnedFailure message={'기억을\n꺼내지 못했어요'} onRetry={retry} />
        ) : (
          <LearningStatus state={learning} />
        )}
        {record && learning === 'idle' && (
          <>
            {stored.length === 0 && record.whyEmpty !== null && (
              <EmptyHero
                headline={emptyHeadline(record)}
                sub={
                  record.letters === 0
                    ? `${withCasualEge(person)} 쓴 편지가 생기면\n이 자리에 차곡차곡 기억해 둘게요`
                    : record.whyEmpty.replaceAll('. ', '.\n')
                }
              />
            )}
            {memories.length > 0 && (
              <FadeUpView>
                <NoteChips>
                  {memories.slice(0, shownMax).map(memory => (
                    <NoteChip key={memory.id} onPress={() => choose(memory)}>
                      {memory.text}
                    </NoteChip>
                  ))}
                </NoteChips>
              </FadeUpView>
            )}
            {nextCount > 0 && (
              <PressCard
                onPress={() => setShownMax(shownMax + PAGE)}
                style={[styles.more, { backgroundColor: soil[100] }]}
              >
                <Text style={[styles.moreText, { color: soil[700] }]}>{`${nextCount}개 더 보기`}</Text>
              </PressCard>
            )}
          </>
        )}
      </Entry>
      <SheetAbout about={chosen} onClose={closeSheet}>
        {memory => (
          <NoteEntry
            name="편지에서 기억해 둔 것"
            note={memory.text}
            minLength={MIN_LENGTH}
            maxLength={MAX_LENGTH}
            saveLabel="고치기"
            onSave={text => {
              // Only the id of the chosen memory is used, so it does not matter that its text may
              // carry an earlier edit.
              reword(memory, text)
              closeSheet()
            }}
            removeLabel="지우기"
            onRemove={() => {
              // The sheet has to be closed by hand: the chosen memory is state of its own and
              // would stay open after it left the list.
              onDelete(memory.id)
              closeSheet()
            }}
          />
        )}
      </SheetAbout>
    </View>
  )
}

const styles = StyleSheet.create({
  below: { marginTop: pv(36) },
  more: {
    alignSelf: 'center',
    marginTop: pv(20),
    paddingVertical: pv(11),
    paddingHorizontal: vs(20),
    borderRadius: radius.full,
  },
  moreText: { fontSize: 15, lineHeight: 22, fontWeight: 600 },
})

/*
 * Joins the floating button, its balloon and three instruction sheets into one way of getting help
 * with a letter. A press goes straight to the writing sheet when the letter is empty, and opens
 * the menu when there is text. The sheets ask the AI service and hand the answer up: a new draft
 * through `onGenerated`, a changed body through `onRefined`.
 */
import { useState } from 'react'
import { useScreenFocused } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { timeNow } from '@/device/system/clock'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { onlyReader, readerOf, toneToAll } from '@/domain/writing/reader'
import { aiService } from '@/services/writing/ai'
import { markAiFabPressed } from '@/stores/letters/aiBalloon'
import { AiFab, FAB_RIGHT, FAB_SIZE } from './AiFab'
import { AiFabBalloon } from './AiFabBalloon'
import { askIfSealed } from './askIfSealed'
import { type AiBranch, InstructionSheet } from './InstructionSheet'

type Props = {
  /** From the bottom of the screen, over which all of it lies. */
  bottom: number
  draft: ComposeDraft
  /** The balloon comes once, whatever its schedule says. */
  balloonForce?: boolean
  onGenerated: (draft: AiDraft) => void
  onRefined: (body: string) => void
}

/** The floating button that has the AI write a letter from one line, rework the letter, or add to it. */
export function AiHelpButton({ bottom, draft, balloonForce, onGenerated, onRefined }: Props) {
  const { body = '' } = draft
  const person = onlyReader(draft)
  // One value for the menu and the sheets, so no two of them are asked to be open at once.
  const [open, setOpen] = useState<'menu' | AiBranch | null>(null)
  const isFocused = useScreenFocused()
  // Opening the menu or a sheet ends this, which stops the star and takes the balloon away.
  const isInSight = useSheetRoom() && isFocused && open === null
  // A body of nothing but spaces or line breaks counts as empty and gives 'one'.
  const kind = body.trim() ? 'branch' : 'one'

  const close = () => setOpen(null)
  // `open` changes only when `askIfSealed` runs the callback; until then the menu or the bare
  // button stays as it was.
  const begin = (branch: AiBranch) => askIfSealed(() => setOpen(branch))
  // The press is recorded before the branching, so one that merely closes the menu counts too.
  const press = () => {
    markAiFabPressed(kind)
    if (open === 'menu') close()
    else if (kind === 'branch') setOpen('menu')
    else begin('write')
  }
  // The sheets stay mounted while hidden, which is how a line typed for a new letter outlasts
  // closing. Without a single reader, the request carries a tone taken from the draft instead.
  // Refining and adding use the same call and differ by `intent`.
  return (
    <>
      <AiFab
        bottom={bottom}
        isOpen={open === 'menu'}
        isInSight={isInSight}
        choices={[
          { label: '새로 쓰기', onPress: () => begin('write') },
          { label: '문장 다듬기', onPress: () => begin('refine') },
          { label: '내용 추가하기', onPress: () => begin('add') },
        ]}
        onPress={press}
        onClose={close}
      />
      <AiFabBalloon
        kind={kind}
        ready={isInSight}
        force={balloonForce}
        position={{ bottom: bottom + FAB_SIZE + 12, right: FAB_RIGHT }}
        fabSize={FAB_SIZE}
      />
      <InstructionSheet
        branch="write"
        visible={open === 'write'}
        onClose={close}
        ask={instruction =>
          aiService.fromInstruction({
            instruction,
            ...readerOf(person, timeNow()),
            ...(!person && { tone: toneToAll(draft) }),
            notes: person?.notes,
          })
        }
        onAnswer={onGenerated}
      />
      {(['refine', 'add'] as const).map(branch => (
        <InstructionSheet
          key={branch}
          branch={branch}
          visible={open === branch}
          onClose={close}
          ask={instruction =>
            aiService.refine({
              text: body,
              instruction,
              intent: branch === 'add' ? 'add' : undefined,
              allowLengthChange: true,
              relation: person?.relation,
            })
          }
          onAnswer={({ text }) => onRefined(text)}
        />
      ))}
    </>
  )
}

/*
 * Asks for one line in a bottom sheet, closes the sheet, and covers the wait with an overlay. The
 * caller supplies the request as `ask` and gets its result in `onAnswer`, so the sheet knows
 * nothing of the service. A failure shows an alert, and confirming it opens the sheet again.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { AI_HELP_ADD_EXAMPLES, AI_HELP_REFINE_EXAMPLES, AI_HELP_WRITE_EXAMPLES } from '@/data/examples/aiHelpExamples'
import { draw } from '@/domain/math/draw'
import { failureText } from '@/stores/notices/failure'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { WAIT_LINES } from './waitLines'

/**
 * `AiBranch` is derived from these keys, and `WAIT_LINES` is indexed by them as well, so a new
 * branch needs lines there too.
 */
const BRANCHES = {
  write: {
    title: '한 줄만 적어보면 편지 초안이 뚝딱!',
    button: '편지 만들기',
    maxLength: 200,
    examples: AI_HELP_WRITE_EXAMPLES,
    failure: 'AI 작성에 실패했어요. 잠시 후 다시 시도해 주세요.',
  },
  refine: {
    title: '어떻게 다듬을까요?',
    button: '다듬기',
    maxLength: 200,
    examples: AI_HELP_REFINE_EXAMPLES,
    failure: '다듬기에 실패했어요. 잠시 후 다시 시도해 주세요.',
  },
  add: {
    title: '어떤 이야기를 더할까요?',
    button: '추가하기',
    maxLength: 300,
    examples: AI_HELP_ADD_EXAMPLES,
    failure: '내용을 넣지 못했어요. 잠시 후 다시 시도해 주세요.',
  },
}

/** What the AI is asked for: a new letter, a reworked one, or one with more in it. */
export type AiBranch = keyof typeof BRANCHES

const exampleFor = (branch: AiBranch) => `예: ${draw(BRANCHES[branch].examples, 1).join()}`

/**
 * `Answer` ties the two callbacks together: whatever `ask` resolves to is what `onAnswer`
 * receives.
 */
type Props<Answer> = {
  branch: AiBranch
  visible: boolean
  onClose: () => void
  ask: (instruction: string) => Promise<Answer>
  onAnswer: (answer: Answer) => void
}

/** Takes one line for the AI and waits for the answer. After a failure it comes back with that line. */
export function InstructionSheet<Answer>({ branch, visible, onClose, ask, onAnswer }: Props<Answer>) {
  const { title, button, maxLength, failure } = BRANCHES[branch]
  const [text, setText] = useState('')
  // Drawn once at the start and again after each closing, so the placeholder doesn't change while
  // it is being read.
  const [example, setExample] = useState(() => exampleFor(branch))
  // Holds the sheet open after a failure, when the caller's `visible` is already false.
  const [isRetrying, setRetrying] = useState(false)
  const { mutate, isPending } = useMutation({ mutationFn: ask })

  const close = () => {
    setRetrying(false)
    onClose()
  }
  // This calls `close` directly and not the sheet's own handler, which would empty the line of a
  // refinement and leave nothing to retry with. The request gets the trimmed text, while the field
  // keeps what was typed until an answer succeeds. Callbacks given to `mutate` don't run once the
  // component is unmounted, so an answer that comes after that is dropped.
  const submit = () => {
    if (isPending) return
    close()
    mutate(text.trim(), {
      onSuccess: answer => {
        setText('')
        onAnswer(answer)
      },
      onError: error =>
        modalAlert('안내', failureText(error, failure), [{ text: '확인', onPress: () => setRetrying(true) }]),
    })
  }
  return (
    <>
      <BottomSheet
        visible={visible || isRetrying}
        onClose={() => {
          // What was to be changed may be another letter next time; the idea for a letter keeps.
          if (branch !== 'write') setText('')
          close()
        }}
        onClosed={() => setExample(exampleFor(branch))}
      >
        <BottomSheetPrompt>{title}</BottomSheetPrompt>
        <BottomSheetInput
          aria-label={title}
          placeholder={example}
          value={text}
          onChangeText={setText}
          maxLength={maxLength}
          maxLines={3}
          autoFocus
        />
        <BottomSheetButton onPress={submit} disabled={!text.trim()}>
          {button}
        </BottomSheetButton>
      </BottomSheet>
      <AiBusyOverlay active={isPending} messages={WAIT_LINES[branch]} />
    </>
  )
}

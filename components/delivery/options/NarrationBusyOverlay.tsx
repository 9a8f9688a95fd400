import { AiBusyOverlay } from '@/components/ai/AiBusyOverlay'

const EXPECTED_MS = 6000

const linesAround = (saving: string) => [
  '영상을 만들고 있어요…',
  '목소리를 입히고 있어요…',
  saving,
  '잠시만 기다려 주세요',
]
const SENDING = linesAround('편지를 보내고 있어요…')
const SAVING = linesAround('편지를 저장하고 있어요…')

/** Covers the step while a letter is saved with a narration video. */
export const NarrationBusyOverlay = ({ active, isSentNow }: { active: boolean; isSentNow: boolean }) => (
  <AiBusyOverlay active={active} messages={isSentNow ? SENDING : SAVING} expectedMs={EXPECTED_MS} />
)

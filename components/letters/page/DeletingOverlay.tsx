import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'

const MESSAGES = ['편지를 삭제하고 있어요…', '편지함을 정리하고 있어요…']

/** Covers a letter while it is deleted, and goes with its screen. */
export const DeletingOverlay = ({ active }: { active: boolean }) => (
  <>
    <AiBusyOverlay inline active={active} messages={MESSAGES} expectedMs={3000} delayMs={0} />
    {active && <PaintedEdge color="#000000" />}
  </>
)

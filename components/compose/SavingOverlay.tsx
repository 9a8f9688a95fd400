import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'

const SAVING = ['편지를 저장하고 있어요…']

/** Covers the screen from which a letter is being kept. */
export const SavingOverlay = ({ active }: { active: boolean }) => (
  <AiBusyOverlay active={active} messages={SAVING} delayMs={0} />
)

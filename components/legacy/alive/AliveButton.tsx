import { type ComponentProps, useEffect } from 'react'
import { FlipPill, useFlipPill } from '@/components/kit/buttons/FlipPill'
import { backOr } from '@/components/kit/screens/startAt'

type Props = {
  /** Thanks for the answer, in place of the label. */
  cheer: ComponentProps<typeof FlipPill>['pill'] | null
  isAnswered: boolean
  onAnswer: () => void
}

/** Springs up as it appears. Whoever has answered today only leaves by it. */
export function AliveButton({ cheer, isAnswered, onAnswer }: Props) {
  const { pop, ...pill } = useFlipPill()
  useEffect(() => pop(16, 18), [pop])
  return (
    <FlipPill
      pill={cheer ?? { ...pill, label: isAnswered ? '내일 또 확인해 주세요' : '😊 저 잘 지내요!' }}
      onPress={cheer || isAnswered ? () => backOr('/(tabs)') : onAnswer}
    />
  )
}

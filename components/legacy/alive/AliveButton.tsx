import { useEffect } from 'react'
import { FlipPill, useFlipPill } from '@/components/kit/buttons/FlipPill'
import { backOr } from '@/components/kit/screens/startAt'

/** Springs up as it appears. Whoever has answered today only leaves by it. */
export function AliveButton({ isAnswered, onAnswer }: { isAnswered: boolean; onAnswer: () => void }) {
  const { pop, ...pill } = useFlipPill()
  useEffect(() => pop(16, 18), [pop])
  return (
    <FlipPill
      pill={{ ...pill, label: isAnswered ? '내일 또 확인해 주세요' : '😊 저 잘 지내요!' }}
      onPress={isAnswered ? () => backOr('/(tabs)') : onAnswer}
    />
  )
}

import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { isLight, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'

type Props = {
  visible: boolean
  /** The user's balance, in ml as the cost is. */
  points: number
  cost: number
  onClose: () => void
  /** Once the sheet has gone. */
  onConfirm: () => void
  /** With it, `subtitle` stands under it in place of the words on a narration video. */
  title?: ReactNode
  subtitle?: string
  confirmLabel?: string
}

function Cost({ ml }: { ml: number }) {
  const colors = useColors()
  // The neon green can't be read on white.
  const color = isLight(colors) ? colors.green[600] : SPARKLE_COLOR
  return (
    <Text>
      <Text style={{ color }}>{grouped(ml)}ml</Text>가 사용돼요
    </Text>
  )
}

/** Tells what a video or a set of portraits will take, and asks for the go-ahead. */
export function NarrationPointsSheet({ visible, points, cost, onClose, onConfirm, ...words }: Props) {
  const { choose, onClosed } = useSheetChoice(onClose)
  const isEnough = points >= cost
  const onVideo = isEnough
    ? { title: <Cost ml={cost} />, subtitle: '영상 1초당 1ml로 계산돼요' }
    : { title: '벨루가 부족해요', subtitle: '지금은 영상을 만들 수 없어요' }
  const { title, subtitle } = words.title ? words : onVideo
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      {!!subtitle && <BottomSheetSub>{subtitle}</BottomSheetSub>}
      <BottomSheetButton disabled={!isEnough} onPress={choose(onConfirm)}>
        {isEnough ? (words.confirmLabel ?? '사용하고 만들기') : '벨루 부족'}
      </BottomSheetButton>
    </BottomSheet>
  )
}

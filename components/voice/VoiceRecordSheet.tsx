import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { AppModal } from '@/components/kit/sheets/AppModal'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { springIn, usePanelMotion } from '@/components/kit/sheets/panelMotion'
import { SlidingPanel } from '@/components/kit/sheets/SlidingPanel'
import { spacing } from '@/components/kit/theme'
import type { VoiceTake } from '@/domain/media/voiceTake'
import { useIsLocked } from '@/stores/account/lock'
import { useMakeWay } from '@/stores/notices/makeWay'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { RecordArea } from './RecordArea'
import { useRecording } from './useRecording'
import { VoiceNote } from './VoiceNote'
import { useVoiceCueWarm } from './voiceCues'

type Props = {
  visible: boolean
  /** Asks the owner to clear `visible`. */
  onClose: () => void
  /** Whenever the sheet has gone. */
  onDismissed?: () => void
  /** Gets the take once the sheet has slid out. */
  onAttach: (take: VoiceTake) => void
  /** Gets every take that is long enough, at its stop. */
  onRecorded?: (take: VoiceTake) => void
  /** Hands the take over at its stop, without a preview. */
  confirmOnStop?: boolean
  minSeconds?: number
  /** Keeps the recorder ready while the sheet is hidden. */
  warm?: boolean
  compact?: boolean
  backdropOpacity?: number
  hint?: string
  /** Stands above the timer, such as a text to read. */
  recordHeader?: ReactNode
  onTypeInstead?: () => void

  /** Stands in the preview in place of the take's card. */
  previewContent?: ReactNode
  attachLabel?: string
  attachDisabled?: boolean
  attachWide?: boolean
  attachButtonStyle?: StyleProp<ViewStyle>

  /** The sheet opens on this voice, to be heard, deleted or recorded anew. */
  existingVoice?: VoiceTake | null
  onDelete?: () => void
}

type Stage = { name: 'record' } | { name: 'preview' | 'review'; take: VoiceTake }

const RECORD: Stage = { name: 'record' }

/** The app's voice recorder. It keeps no file and uploads nothing: a take is handed to its owner. */
export function VoiceRecordSheet(props: Props) {
  const { visible, onClose, existingVoice, recordHeader, compact = false, backdropOpacity = 0.55 } = props
  const { bottom } = useSafeAreaInsets()
  const firstStage: Stage = existingVoice ? { name: 'review', take: existingVoice } : RECORD
  const [stage, setStage] = useState(firstStage)
  /** While the sheet slides out by itself: the stage it comes back with, or what it does last. */
  const [next, setNext] = useState<{ stage: Stage } | { act: () => void } | null>(null)
  const [recordHeight, setRecordHeight] = useState<number>()
  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    setWasVisible(visible)
    if (visible) {
      setStage(firstStage)
      setNext(null)
    }
  }

  const goOn = () => {
    if (next && 'stage' in next && visible) {
      setStage(next.stage)
      setNext(null)
      return
    }
    if (next && 'act' in next) {
      next.act()
      onClose()
    }
    props.onDismissed?.()
  }
  const isUp = visible && !next
  const recording = useRecording(isUp && stage.name === 'record', props.warm ?? false)
  // Whoever speaks holds the phone, and a thumb that slips must not throw away what was said. The back button still does.
  const keepOpen = recording.isRecording || stage.name === 'preview'
  const motion = usePanelMotion({ visible: isUp, onClose, onClosed: goOn, keepOpen }, springIn)
  useVoiceCueWarm(visible)
  useMakeWay(onClose, isUp && stage.name !== 'preview' && !recording.isRecording)

  const attach = (take: VoiceTake) => setNext({ act: () => props.onAttach(take) })
  const recordAnew = () => setNext({ stage: RECORD })
  const finishTake = async (isCut = false) => {
    const take = await recording.stop()
    if (!take) return
    if (take.duration < (props.minSeconds ?? 0))
      return modalAlert('알림', '말씀이 너무 짧아요. 조금 더 길게 들려 주세요.')
    props.onRecorded?.(take)
    if (props.confirmOnStop && !isCut) attach(take)
    else setNext({ stage: { name: 'preview', take } })
  }

  // Nobody is recorded beneath the lock, which comes with a call. What was said until then waits to be heard and confirmed.
  const cutTake = useEffectEvent(() => {
    if (recording.isRecording) void finishTake(true)
    else recording.abandon() // one that is about to begin
  })
  const isLocked = useIsLocked()
  useEffect(() => {
    if (isLocked) cutTake()
  }, [isLocked])

  if (!motion.mounted) return null
  return (
    <AppModal
      aria-label="음성 녹음"
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <SlidingPanel
        motion={{ ...motion, requestClose: keepOpen ? motion.requestClose : onClose }}
        spaceUnderHandle={pv(16)}
        backdropColor={`rgba(0,0,0,${backdropOpacity})`}
        style={[styles.panel, { paddingBottom: bottom + (compact ? 12 : 20) }]}
      >
        {stage.name === 'record' ? (
          <>
            {/* Who scrolls back in the text must not drag the sheet away, and the take with it. */}
            {recordHeader && (
              <ShadowScrollView gap={0} tabIndex={0}>
                {recordHeader}
              </ShadowScrollView>
            )}
            <View
              {...motion.contentDrag}
              onLayout={({ nativeEvent: { layout } }) => setRecordHeight(known => known ?? layout.height)}
            >
              <RecordArea
                recording={recording}
                hint={props.hint ?? '편지에 쓰고 싶은 말을 대충 들려주세요'}
                compact={compact}
                onStop={() => finishTake()}
                onTypeInstead={props.onTypeInstead}
              />
            </View>
          </>
        ) : (
          <View {...motion.contentDrag} style={{ minHeight: recordHeight }}>
            <View style={styles.take}>
              {(stage.name === 'preview' && props.previewContent) || <VoiceNote {...stage.take} />}
            </View>
            {stage.name === 'preview' ? (
              <BottomSheetButtonRow lastShare={props.attachWide ? 2 : 1}>
                <BottomSheetSecondaryButton onPress={recordAnew}>다시 녹음</BottomSheetSecondaryButton>
                <BottomSheetButton
                  disabled={props.attachDisabled}
                  style={props.attachButtonStyle}
                  onPress={() => attach(stage.take)}
                >
                  {props.attachLabel ?? '이 음성 첨부하기'}
                </BottomSheetButton>
              </BottomSheetButtonRow>
            ) : (
              <BottomSheetButtonRow>
                <BottomSheetSecondaryButton onPress={() => setNext({ act: () => props.onDelete?.() })}>
                  삭제하기
                </BottomSheetSecondaryButton>
                <BottomSheetButton onPress={recordAnew}>다시 생성</BottomSheetButton>
              </BottomSheetButtonRow>
            )}
          </View>
        )}
      </SlidingPanel>
    </AppModal>
  )
}

const styles = StyleSheet.create({
  // Higher than other panels: a text is best read aloud without scrolling.
  panel: { maxHeight: '94%', paddingHorizontal: spacing.lg },
  take: { flexGrow: 1, justifyContent: 'center', paddingVertical: pv(24) },
})

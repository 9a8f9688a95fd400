import type { ReactNode } from 'react'
import { type DimensionValue, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { springIn, usePanelMotion } from '@/components/kit/sheets/panelMotion'
import { SlidingPanel } from '@/components/kit/sheets/SlidingPanel'
import { spacing, useColors } from '@/components/kit/theme'

/** `onClose` comes once the sheet has gone, with or without a result. */
export type PickerProps<Result> = { visible: boolean; onClose: () => void; onConfirm: (result: Result) => void }

type Props<Result> = PickerProps<Result> & {
  label: string
  maxHeight?: DimensionValue
  spaceUnderHandle?: number
  /** Drawn anew at each opening. `done` hands the result over and closes the sheet. */
  children: (done: (result: Result) => void) => ReactNode
}

/** The panel in which one thing is picked. Only its handle drags it, so that wheels can be turned. */
export function PickerSheet<Result>(props: Props<Result>) {
  const { visible, onClose, onConfirm, label, maxHeight = '85%', spaceUnderHandle = pv(10), children } = props
  const motion = usePanelMotion({ visible, onClose }, springIn)
  if (!motion.mounted) return null
  return (
    <AppModal aria-label={label} transparent animationType="none" makesWay onRequestClose={motion.requestClose}>
      <SlidingPanel motion={motion} spaceUnderHandle={spaceUnderHandle} style={{ maxHeight }}>
        {children(result => {
          onConfirm(result)
          motion.requestClose()
        })}
      </SlidingPanel>
    </AppModal>
  )
}

type FormProps = { timeWheels?: ReactNode; onDone: () => void; children: ReactNode }

/** What picks a day or an age, the wheels for a time under it, and 완료. */
export function PickerForm({ timeWheels, onDone, children }: FormProps) {
  const { soil } = useColors()
  const { bottom } = useSafeAreaInsets()
  return (
    <>
      <ShadowScrollView gap={0} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {children}
        {timeWheels && <View style={[styles.divider, { backgroundColor: soil[75] }]} />}
        {timeWheels}
      </ShadowScrollView>
      <View style={[styles.end, { paddingBottom: bottom + 20 }]}>
        <BottomSheetButton onPress={onDone}>완료</BottomSheetButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.lg, paddingTop: pv(12), paddingBottom: pv(4) },
  divider: { height: 1, marginVertical: pv(16), marginHorizontal: vs(10) },
  end: { paddingHorizontal: spacing.lg, paddingTop: pv(12) },
})

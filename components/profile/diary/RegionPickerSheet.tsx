/*
 * Lets the user pick a district with two wheels, province and then district, and saves its code.
 * The sheet fetches the groups and owns the saving, while the wheels hold the choice and hand over
 * a code on confirming. Success closes the sheet; a failure shows a notice and leaves the wheels
 * mounted, which is why the choice survives.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { WheelPicker } from '@/components/kit/pickers/WheelPicker'
import { WheelRow } from '@/components/kit/pickers/WheelRow'
import { pv } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { springIn, usePanelMotion } from '@/components/kit/sheets/panelMotion'
import { SlidingPanel } from '@/components/kit/sheets/SlidingPanel'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { spacing } from '@/components/kit/theme'
import type { RegionGroup } from '@/domain/records/account/diary'
import { useRegions, useSetRegion } from '@/services/diary/diaryQueries'
import { showTryLater } from '@/stores/notices/failure'

type WheelsProps = { sido: RegionGroup[]; currentCode?: string; saving: boolean; onConfirm: (code: string) => void }

/**
 * Finds the wheel positions of a code. With two groups of codes 1, 2 and 3, 4, code 4 gives the
 * rows -1 and 1, so the place is group 1, row 1. A missing or unknown code gives -1 throughout and
 * falls back to the first row of the first group.
 */
function placeOf(code: string | undefined, sido: RegionGroup[]) {
  const places = sido.map(({ regions }, group) => ({ group, row: regions.findIndex(region => region.code === code) }))
  return places.find(({ row }) => row >= 0) ?? { group: 0, row: 0 }
}

function RegionWheels({ sido, currentCode, saving, onConfirm }: WheelsProps) {
  // Both positions are one state, so a new province and the return to row 0 land together and the
  // row never points into the old list. The code is read only on mounting; a later currentCode
  // does not move the wheels.
  const [{ group, row }, setPlace] = useState(() => placeOf(currentCode, sido))
  // With no groups this is empty and chosen is undefined, which makes confirming do nothing.
  const regions = sido[group]?.regions ?? []
  const chosen = regions[row]
  // The key on the second wheel mounts it anew for each province, so it keeps no position from the
  // last one.
  return (
    <>
      <WheelRow>
        <WheelPicker
          label="시·도"
          items={sido.map(({ short }) => short)}
          index={group}
          onChange={group => setPlace({ group, row: 0 })}
          flex={0.5}
        />
        <WheelPicker
          key={group}
          label="시·군·구"
          items={regions.map(({ name }) => name)}
          index={row}
          onChange={row => setPlace({ group, row })}
        />
      </WheelRow>
      <BottomSheetButton
        onPress={() => chosen && onConfirm(chosen.code)}
        loading={saving}
        loadingLabel="저장하는 중이에요…"
        style={styles.confirm}
      >
        정했어요
      </BottomSheetButton>
    </>
  )
}

type Props = { visible: boolean; currentCode?: string; onClose: () => void }

/** Where the user says in which district they live. It stays up with their choice until that is saved. */
export function RegionPickerSheet({ visible, currentCode, onClose }: Props) {
  const { bottom } = useSafeAreaInsets()
  const regions = useRegions()
  const { mutate, isPending } = useSetRegion()
  const save = (code: string) =>
    mutate(code, { onSuccess: onClose, onError: () => showTryLater('동네를 저장하지 못했어요') })
  const motion = usePanelMotion({ visible, onClose }, springIn)
  // Has to stay below the hooks. Returning null also drops the wheels, so the next opening starts
  // from currentCode again.
  if (!motion.mounted) return null
  return (
    <AppModal transparent animationType="none" makesWay onRequestClose={motion.requestClose}>
      <SlidingPanel motion={motion} spaceUnderHandle={pv(30)}>
        <View style={[styles.content, { paddingBottom: bottom + 20 }]}>
          <BottomSheetPrompt>사는 동네를 골라 주세요</BottomSheetPrompt>
          <BottomSheetSub>일기에 그날의 날씨를 함께 담아 드려요</BottomSheetSub>
          {regions.data ? (
            <RegionWheels sido={regions.data} currentCode={currentCode} saving={isPending} onConfirm={save} />
          ) : (
            <Awaiting queries={[regions]} failure={'동네를\n불러오지 못했어요'} />
          )}
        </View>
      </SlidingPanel>
    </AppModal>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.lg },
  confirm: { marginTop: pv(16) },
})

/*
 * Fills the care page when there is no ward, and offers two ways to get one. A pet is added on a
 * page of its own, to which this navigates, while adding family is left to the caller's callback.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { tapHaptic } from '@/device/system/haptics'

/**
 * The kind in the query tells the add page that a pet is meant.
 */
function addPet() {
  tapHaptic()
  router.push('/people/add?kind=pet')
}

export const NoWards = ({ onAddFamily }: { onAddFamily: () => void }) => (
  <View style={styles.place}>
    <EmptyHero large headline={'인연에\n등록된 돌봄 대상이\n없어요'} style={styles.hero} />
    <View style={styles.buttons}>
      <UnderlineButton onPress={addPet}>반려동물 추가하기</UnderlineButton>
      <UnderlineButton onPress={onAddFamily}>가족 추가하기</UnderlineButton>
    </View>
  </View>
)

const styles = StyleSheet.create({
  place: { flexGrow: 1, justifyContent: 'center' },
  hero: { paddingTop: 0, paddingBottom: pv(32) },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: vs(24) },
})

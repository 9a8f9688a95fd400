/*
 * Shown for a route that does not exist. Its button replaces this entry with the tabs, so going
 * back does not lead to the dead address again.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { useColors } from '@/components/kit/theme'

export default function NotFound() {
  const { soil } = useColors()
  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      <ErrorState
        message={'길을\n다시\n찾아볼게요'}
        actionLabel="편지함으로 돌아가기"
        onAction={() => router.replace('/(tabs)')}
      />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, padding: vs(24) } })

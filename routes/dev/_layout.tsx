/*
 * Keeps the dev bar above a headerless stack of pages.
 */
import { Stack } from 'expo-router'
import { View } from 'react-native'
import { DevBar } from '@/components/dev/DevBar'
import { useColors } from '@/components/kit/theme'

export default function DevLayout() {
  // One object styles both the outer view and the stack's content, so the two share a color.
  const background = { flex: 1, backgroundColor: useColors().soil[25] }
  return (
    <View style={background}>
      <DevBar />
      <Stack screenOptions={{ headerShown: false, contentStyle: background }} />
    </View>
  )
}

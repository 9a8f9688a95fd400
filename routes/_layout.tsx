import { QueryClientProvider } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useColors } from '../components/kit/theme'
import { queryClient } from '../components/shell/queryClient'
import { SheetAlertHost } from '../components/shell/SheetAlertHost'
import { ToastProvider } from '../components/shell/ToastProvider'
import { useRestoredSession } from '../components/shell/useRestoredSession'
import { useFontsReady } from '../device/fonts'
import '../device/spaceKey'
import { useAuthStore } from '../stores/auth'

export default function RootLayout() {
  const colors = useColors()
  const fontsReady = useFontsReady()
  const restored = useRestoredSession()
  const signedIn = useAuthStore(store => store.token !== null)
  const background = { flex: 1, backgroundColor: colors.soil[25] }
  if (!fontsReady || !restored) return <View style={background} />
  return (
    <QueryClientProvider client={queryClient}>
      <GestureHandlerRootView style={background}>
        <ToastProvider>
          <Stack screenOptions={{ headerShown: false, contentStyle: background }}>
            <Stack.Protected guard={signedIn}>
              <Stack.Screen name="(tabs)/index" />
            </Stack.Protected>
            <Stack.Protected guard={!signedIn}>
              <Stack.Screen name="(auth)/verify" />
            </Stack.Protected>
          </Stack>
          <SheetAlertHost />
        </ToastProvider>
      </GestureHandlerRootView>
    </QueryClientProvider>
  )
}

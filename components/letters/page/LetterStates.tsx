import { StyleSheet, View } from 'react-native'
import { backOr } from '@/components/kit/screens/startAt'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'

/** Fills the screen while a letter is on its way. */
export function LetterLoading() {
  const { sage, soil } = useColors()
  return (
    <View style={[styles.screen, { backgroundColor: soil[25] }]}>
      <Spinner size={42} color={sage[500]} />
    </View>
  )
}

/** Fills the screen when a letter can't be opened. */
export function LetterFailure({ message = '편지를\n다시\n펼쳐볼게요', onBack = () => backOr('/(tabs)/calendar') }) {
  const { soil } = useColors()
  return (
    <View style={[styles.screen, { backgroundColor: soil[25] }]}>
      <ErrorState message={message} actionLabel="돌아가기" onAction={onBack} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } })

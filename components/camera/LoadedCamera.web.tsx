import { Pressable, StyleSheet } from 'react-native'
import { Spinner } from '@/components/kit/states/Spinner'
import { fetchable, useFetched } from '@/components/kit/states/useFetched'
import type { CameraProps } from './Camera'
import { WHITE } from './colors'

// The write menu comes with the start of the app; the camera, when it is first opened.
const camera = fetchable(() => import('./Camera'))

export function LoadedCamera(props: CameraProps) {
  const fetched = useFetched(camera)
  if (fetched) return <fetched.Camera {...props} />
  return (
    <Pressable role="button" aria-label="닫기" onPress={props.onClose} style={styles.waiting}>
      <Spinner size={28} color={WHITE} />
    </Pressable>
  )
}

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } })

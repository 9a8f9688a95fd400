import { StyleSheet, View } from 'react-native'
import { AppModal } from '@/components/kit/sheets/AppModal'
import type { CameraProps } from './Camera'
import { BLACK } from './colors'
import { LoadedCamera } from './LoadedCamera'

/** The app's own camera. It takes one photo or records one video, and keeps nothing itself. */
export const PostcardCameraModal = ({ visible, ...camera }: CameraProps & { visible: boolean }) => (
  <AppModal
    aria-label="카메라"
    visible={visible}
    transparent
    animationType="slide"
    statusBarTranslucent
    navigationBarTranslucent
    onRequestClose={camera.onClose}
  >
    {/* The camera goes at once, and with it a shot or recording that is under way. */}
    <View style={styles.window}>{visible && <LoadedCamera {...camera} />}</View>
  </AppModal>
)

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: BLACK } })

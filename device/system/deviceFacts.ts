import { getAndroidId } from 'expo-application'
import { isDevice, modelName } from 'expo-device'

type DeviceFacts = {
  /** False on an emulator, which gets no pushes. */
  isPhysical: boolean
  /** Differs from app to app on the same phone. */
  id: string | null
  model: string | null
}

export const readDeviceFacts = (): DeviceFacts => ({ isPhysical: isDevice, id: getAndroidId(), model: modelName })

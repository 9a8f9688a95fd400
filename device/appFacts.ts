import * as Application from 'expo-application'
import * as Updates from 'expo-updates'

export type AppFacts = {
  version: string | null
  build: string | null
  runtimeVersion: string | null
  /** The downloaded code update that is running; null while the app runs the code it was installed with. */
  updateId: string | null
}

export const readAppFacts = (): AppFacts => ({
  version: Application.nativeApplicationVersion,
  build: Application.nativeBuildVersion,
  runtimeVersion: Updates.runtimeVersion,
  updateId: Updates.isEmbeddedLaunch ? null : Updates.updateId,
})

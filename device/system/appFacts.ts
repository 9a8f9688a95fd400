import * as Application from 'expo-application'
import * as Updates from 'expo-updates'

export type AppFacts = {
  version: string | null
  build: string | null
  runtimeVersion: string | null
  /** The downloaded code update that is running; null while the app runs the code it was installed with. */
  updateId: string | null
  /** When that update was made. */
  updateCreatedAt: Date | null
}

export const readAppFacts = (): AppFacts => ({
  version: Application.nativeApplicationVersion,
  build: Application.nativeBuildVersion,
  runtimeVersion: Updates.runtimeVersion,
  updateId: Updates.isEmbeddedLaunch ? null : Updates.updateId,
  updateCreatedAt: Updates.isEmbeddedLaunch ? null : Updates.createdAt,
})

/** When the package was last installed or updated. */
export const lastInstalledAt = (): Promise<Date> => Application.getLastUpdateTimeAsync()

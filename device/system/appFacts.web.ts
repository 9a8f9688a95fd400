import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './appFacts'

// A browser installs nothing, so these are the facts of the played phone. The pages that
// play it are on no phone themselves: they stay open also when it is too old for the app.
const played = () => (location.pathname.startsWith('/dev') ? {} : usePlayedPhone.getState())

export const readAppFacts: typeof phone.readAppFacts = () => {
  const { version, build, updatesOn, updateCreatedAt } = played()
  const createdAt = updatesOn && updateCreatedAt ? new Date(updateCreatedAt) : null
  return {
    version: version || null,
    build: build || null,
    runtimeVersion: null,
    updateId: createdAt?.getTime().toString(36) ?? null,
    updateCreatedAt: createdAt,
  }
}

export const lastInstalledAt: typeof phone.lastInstalledAt = async () => new Date(played().installedAt ?? Number.NaN)

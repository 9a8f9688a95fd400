import { tokenStore } from '@/device/storage/tokenStore'
import { givenName } from '@/domain/account/onboarded'

/** A longer name doesn't fit into the greeting. */
const MAX_GREETED_LENGTH = 8

/** Keeps the user's name, to greet them when they come back to sign in. */
export function rememberUserName(name: string | undefined) {
  const given = givenName(name)
  if (given) tokenStore.set('last_user_name', given).catch(() => {})
}

export const forgetUserName = () => tokenStore.remove('last_user_name').catch(() => {})

export async function loadLastUserName(): Promise<string | null> {
  const name = (await tokenStore.get('last_user_name').catch(() => null))?.trim()
  return name && [...name].length <= MAX_GREETED_LENGTH ? name : null
}

import { tokenStore } from '../device/tokenStore'

/** What the service calls an account whose user has not given a name yet. */
const PLACEHOLDER_NAME = '새 사용자'
/** A longer name doesn't fit into the greeting. */
const MAX_GREETED_LENGTH = 8

/** Keeps the user's name, to greet them when they come back to sign in. */
export function rememberUserName(name: string | undefined) {
  const trimmed = name?.trim()
  if (!trimmed || trimmed === PLACEHOLDER_NAME) return
  tokenStore.set('last_user_name', trimmed).catch(() => {})
}

export async function loadLastUserName(): Promise<string | null> {
  const name = (await tokenStore.get('last_user_name').catch(() => null))?.trim()
  return name && [...name].length <= MAX_GREETED_LENGTH ? name : null
}

/*
 * Keeps the method of the last login in a store that is saved under one key.
 */
import { keptStore } from '@/stores/keptStore'

const LOGIN_METHODS = ['phone', 'email', 'google'] as const
export type LoginMethod = (typeof LOGIN_METHODS)[number]

export const useLastLoginMethodStore = keptStore(
  { method: null as LoginMethod | null },
  {
    last_login_method: {
      // A saved value outside the list, such as 'kakao', becomes null.
      read: saved => ({ method: LOGIN_METHODS.find(known => known === saved) ?? null }),
      write: ({ method }) => method ?? '',
    },
  },
  save => ({ record: (method: LoginMethod) => save({ method }) }),
)

import { useEffect } from 'react'
import { copiedText, copyText } from '@/device/sharing/clipboard'
import { tokenStore } from '@/device/storage/tokenStore'
import { API_BASE_URL } from '@/services/baseUrl'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'

const CHECKED_KEY = 'invite_clipboard_checked'
const INVITE_CLIPBOARD_WINDOW_MS = 259_200_000
/** People copy addresses with and without what stands before the domain. */
const SHORT_LINKS = `${API_BASE_URL.replace(/^https?:\/\//, '')}/i/`
const INVITE_LINK_PATTERN = new RegExp(`${SHORT_LINKS.replace(/\W/g, '\\$&')}([A-Za-z0-9]{10})(?![A-Za-z0-9])`)

async function takeCopiedInvite(accountCreatedAt: string, isWanted: () => boolean) {
  if (await tokenStore.get(CHECKED_KEY)) return
  // Once on a device, whatever comes of it: nobody wants an app that keeps looking at what they copy.
  await tokenStore.set(CHECKED_KEY, '1')
  const isNewAccount = Date.now() - Date.parse(accountCreatedAt) <= INVITE_CLIPBOARD_WINDOW_MS
  if (!isNewAccount || usePendingInviteStore.getState().code) return
  const code = INVITE_LINK_PATTERN.exec(await copiedText())?.[1]
  if (!code || !isWanted()) return
  usePendingInviteStore.getState().setCode(code)
  await copyText('')
}

/** Looks once for an invitation that a new user has copied before they had the app. */
export function useInviteClipboard(enabled: boolean, accountCreatedAt = '') {
  useEffect(() => {
    if (!enabled) return
    let isWanted = true
    takeCopiedInvite(accountCreatedAt, () => isWanted).catch(() => {})
    return () => {
      isWanted = false
    }
  }, [enabled, accountCreatedAt])
}

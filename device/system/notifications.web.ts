/*
 * Plays a phone's push notifications in a browser page. A push comes over the local service's
 * event stream or from outside as 'pushArrived'; both ways end in arrive, which puts it in the
 * tray and tells the listeners, but only the stream's pushes get a banner and heed the played
 * phone's refusal. A tapped banner or an outside 'pushTapped' takes the push out of the tray and
 * keeps it as the last tap until that is forgotten or the tray is cleared. The stream opens only
 * once listenForPushes is given a user.
 */
import { launchEvent, onOutside } from '@/device/played/outside.web'
import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './notifications'

const BANNER_MS = 5000
const MOST_BANNERS = 3

/** A line of the local service's stream of pushes. */
type SentPush = { id: string; data: { title?: string; text: string; push?: phone.Push['data'] } }

const arrivalListeners = new Set<(push: phone.Push) => void>()
const tapListeners = new Set<(push: phone.Push) => void>()
/** What was neither tapped nor wiped away. */
let tray: phone.Push[] = []
/**
 * Begins with launchEvent's answer, so that lastTappedPush can name a push before tap has ever
 * run.
 */
let lastTap = launchEvent('pushTapped')
let stream: EventSource | null = null

/**
 * Being a set, it calls a listener that was added twice only once, and either returned function
 * removes it.
 */
const subscribe = <T>(listeners: Set<T>, listener: T) => {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

/** Those that come together stand below each other; the oldest gives way before they cover the screen. */
const banners = document.createElement('div')
banners.style.cssText =
  'position:fixed;top:12px;left:50%;transform:translateX(-50%);width:min(92vw,420px);z-index:99999;display:grid;gap:8px'

function showBanner(text: string, onTap: () => void) {
  const banner = document.createElement('button')
  banner.textContent = text
  banner.style.cssText =
    'padding:14px 18px;border:0;border-radius:16px;background:#fff;color:#222;font:15px/1.45 Pretendard-Regular,sans-serif;' +
    'text-align:left;white-space:pre-line;word-break:keep-all;box-shadow:0 6px 24px rgba(0,0,0,.2);cursor:pointer'
  banner.onclick = () => {
    banner.remove()
    onTap()
  }
  banners.append(banner)
  if (banners.childElementCount > MOST_BANNERS) banners.firstElementChild?.remove()
  document.body.append(banners)
  // Only the banner goes; its push stays in the tray. Removing one that was tapped or pushed out
  // earlier does nothing.
  setTimeout(() => banner.remove(), BANNER_MS)
}

function arrive(push: phone.Push) {
  // Newest first, and a new array each time, so a list that presentedPushes gave out doesn't
  // change later.
  tray = [push, ...tray]
  for (const listener of arrivalListeners) listener(push)
}

function tap(push: phone.Push) {
  tray = tray.filter(({ id }) => id !== push.id)
  lastTap = push
  for (const listener of tapListeners) listener(push)
}

function receive({ id, data: { title, text, push: data = {} } }: SentPush) {
  if (usePlayedPhone.getState().refusesNotifications) return
  const push = { id, data }
  showBanner([title, text].filter(Boolean).join('\n'), () => tap(push))
  arrive(push)
}

onOutside('pushArrived', arrive)
onOutside('pushTapped', tap)

// No push service reaches a browser: the local service tells the page itself.
export const listenForPushes: typeof phone.listenForPushes = (serviceUrl, userId) => {
  const address = userId && new URL(`/_local/pushes?user=${encodeURIComponent(userId)}`, serviceUrl).href
  // The same address keeps its open stream, so repeated calls don't reconnect. Without a user
  // there is no address, and the old stream is only closed.
  if (address === stream?.url) return
  stream?.close()
  stream = address ? new EventSource(address) : null
  stream?.addEventListener('message', event => receive(JSON.parse(event.data)))
}

export const onPushArrived: typeof phone.onPushArrived = listener => subscribe(arrivalListeners, listener)
export const onPushTapped: typeof phone.onPushTapped = listener => subscribe(tapListeners, listener)
export const lastTappedPush: typeof phone.lastTappedPush = () => lastTap
export const forgetTappedPush: typeof phone.forgetTappedPush = () => {
  lastTap = null
}

export const clearTray: typeof phone.clearTray = async () => {
  lastTap = null
  tray = []
  banners.replaceChildren()
}

export const presentedPushes: typeof phone.presentedPushes = async () => tray

export const setBadge: typeof phone.setBadge = async count => {
  // The old count is cut off before the new one is set: "(3) Home" becomes "(5) Home", and "Home"
  // for 0.
  document.title = (count ? `(${count}) ` : '') + document.title.replace(/^\(\d+\) /, '')
}

// The page draws its own banners, which needs only the played phone's leave, and it has no token to register.
export const ensureAndroidChannel: typeof phone.ensureAndroidChannel = async () => {}
export const notificationPermission: typeof phone.notificationPermission = async () => ({
  status: usePlayedPhone.getState().refusesNotifications ? 'denied' : 'granted',
  canAskAgain: false,
})
export const askForNotifications: typeof phone.askForNotifications = notificationPermission
export const pushProjectId: typeof phone.pushProjectId = () => undefined
export const pushToken: typeof phone.pushToken = async () => ''

import Constants from 'expo-constants'
import * as Notifications from 'expo-notifications'

/** What a push notification carries, and an id by which two reports of the same one are known. */
export type Push = { id: string; data: Record<string, unknown> }
type PushListener = (push: Push) => void

type NotificationPermission = {
  status: 'granted' | 'denied' | 'undetermined'
  /** Whether the system would still show its question. */
  canAskAgain: boolean
}

// The badge is left alone: the app sets it from what is unread.
Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
})

/** Android shows a notification only in a channel, and asks for the permission only once there is one. */
export async function ensureAndroidChannel(): Promise<void> {
  await Notifications.setNotificationChannelAsync('default', {
    name: '기본 알림',
    importance: Notifications.AndroidImportance.MAX,
    lightColor: '#FFB020',
  })
}

export const notificationPermission = (): Promise<NotificationPermission> => Notifications.getPermissionsAsync()
export const askForNotifications = (): Promise<NotificationPermission> => Notifications.requestPermissionsAsync()

/** The project that this build is registered under at the push service. */
export const pushProjectId = (): string | undefined =>
  Constants.expoConfig?.extra?.eas?.projectId ?? Constants.easConfig?.projectId

export const pushToken = async (projectId: string): Promise<string> =>
  (await Notifications.getExpoPushTokenAsync({ projectId })).data

/** The number on the app's icon. */
export async function setBadge(count: number): Promise<void> {
  await Notifications.setBadgeCountAsync(count)
}

/** A phone gets its pushes by its token, so only a browser has something to do here. */
export const listenForPushes = (_serviceUrl: string, _userId: string | undefined): void => {}

const pushOf = ({ request }: Notifications.Notification): Push => ({
  id: request.identifier,
  data: request.content.data ?? {},
})

/** Calls for each push that arrives while the app is open; gives the function that ends this. */
export function onPushArrived(listener: PushListener): () => void {
  const subscription = Notifications.addNotificationReceivedListener(notification => listener(pushOf(notification)))
  return () => subscription.remove()
}

export function onPushTapped(listener: PushListener): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener(({ notification }) =>
    listener(pushOf(notification)),
  )
  return () => subscription.remove()
}

/** The last tap, also when it was the one that opened the app; null once it is forgotten. */
export function lastTappedPush(): Push | null {
  const response = Notifications.getLastNotificationResponse()
  return response && pushOf(response.notification)
}

export const forgetTappedPush = (): void => Notifications.clearLastNotificationResponse()

export async function clearTray(): Promise<void> {
  Notifications.clearLastNotificationResponse()
  await Notifications.dismissAllNotificationsAsync()
}

/** What lies in the system's tray, tapped by nobody yet. */
export const presentedPushes = async (): Promise<Push[]> =>
  (await Notifications.getPresentedNotificationsAsync()).map(pushOf)

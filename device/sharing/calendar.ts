import {
  type ExpoCalendarEvent,
  getCalendarPermissions,
  getCalendars,
  listEvents,
  requestCalendarPermissions,
} from 'expo-calendar'

export type DeviceCalendarEvent = {
  /** The same for every turn of a repeating event. */
  id: string
  /** Empty when it has none. */
  title: string
  startMs: number
  notes?: string
  attendees?: { name?: string; email?: string }[]
}

async function isGranted(call: () => Promise<{ granted: boolean }>) {
  try {
    return (await call()).granted
  } catch {
    return false
  }
}

/** A failure counts as a refusal, here and in the request. */
export const hasCalendarPermission = () => isGranted(getCalendarPermissions)
export const requestCalendarPermission = () => isGranted(requestCalendarPermissions)

function startOf({ startDate, allDay }: ExpoCalendarEvent) {
  const start = new Date(startDate)
  // A whole day is stored as its midnight in UTC, which further west is the day before.
  return (allDay ? new Date(start.getUTCFullYear(), start.getUTCMonth(), start.getUTCDate()) : start).getTime()
}

const attendeesOf = async (event: ExpoCalendarEvent) =>
  (await event.getAttendees().catch(() => [])).map(({ name, email }) => ({ name, email }))

/** The events of all calendars between two times. Attendees take a read for each event. Fails without the permission. */
export async function readCalendarEvents(
  fromMs: number,
  toMs: number,
  { withAttendees = false } = {},
): Promise<DeviceCalendarEvent[]> {
  const calendars = await getCalendars()
  if (calendars.length === 0) return []
  const events = await listEvents(calendars, new Date(fromMs), new Date(toMs))
  return Promise.all(
    events
      .filter(event => event.startDate && Number.isFinite(startOf(event)))
      .map(async event => ({
        id: event.id,
        title: event.title ?? '',
        startMs: startOf(event),
        notes: event.notes || undefined,
        attendees: withAttendees ? await attendeesOf(event) : undefined,
      })),
  )
}

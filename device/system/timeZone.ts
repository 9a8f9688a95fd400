import { getCalendars } from 'expo-localization'

/** The device's time zone by its IANA name, such as "Asia/Seoul". */
export const timeZoneName = (): string | null => getCalendars()[0].timeZone

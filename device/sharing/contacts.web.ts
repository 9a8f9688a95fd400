/*
 * Plays the phone's address book with a fixed list of people. The refusesContacts setting decides
 * both answers about the permission, so they change as soon as the setting does.
 */
import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './contacts'

// A browser has no address book. These people stand in for one, with all that real ones have: landlines,
// country codes, numbers without a name.
const CONTACTS: phone.DeviceContact[] = [
  { id: '1', name: '엄마', phoneNumbers: [{ number: '010-2345-6701' }], birthdate: '1962-03-14' },
  { id: '2', name: '아빠', phoneNumbers: [{ number: '02-555-0102' }, { number: '010-2345-6702' }] },
  {
    id: '3',
    name: '김서연',
    phoneNumbers: [{ number: '+82 10-2345-6703' }],
    email: 'seoyeon@example.com',
    birthdate: '1995-11-02',
  },
  { id: '4', name: '박도윤', phoneNumbers: [{ number: '01023456704' }], email: 'doyun@example.com' },
  { id: '5', name: '이하은', phoneNumbers: [{ number: '010 2345 6705' }], birthdate: '1993-07-21' },
  { id: '6', name: '최지호 팀장님', phoneNumbers: [{ number: '010-2345-6706' }] },
  { id: '7', name: '정은주 선생님', phoneNumbers: [{ number: '011-234-6707' }] },
  { id: '8', name: '한지민', phoneNumbers: [{ number: '010-2345-6708' }] },
  { id: '9', name: 'Emma Lee', phoneNumbers: [{ number: '+82 10 2345 6709' }] },
  { id: '10', name: '동네 치과', phoneNumbers: [{ number: '02-555-0110' }] },
  { id: '11', name: '', phoneNumbers: [{ number: '010-2345-6711' }] },
]

/**
 * Left out, the setting is undefined and counts as not refused.
 */
const isRefused = () => !!usePlayedPhone.getState().refusesContacts

export const askForContacts: typeof phone.askForContacts = async () => (isRefused() ? 'none' : 'all')
/**
 * Doesn't go through askForContacts as on a phone, since a played phone has no state in which the
 * user has yet to be asked.
 */
export const mayReadContacts: typeof phone.mayReadContacts = async () => !isRefused()
/**
 * Access here is "all" or "none", so there are no further contacts to choose. It ends without an
 * error.
 */
export const chooseMoreContacts: typeof phone.chooseMoreContacts = async () => {}
/**
 * Gives the very same array each time, with emails and birthdates whether or not they were asked
 * for. A caller must not change it, or later reads would change as well.
 */
export const readContacts: typeof phone.readContacts = async () => CONTACTS

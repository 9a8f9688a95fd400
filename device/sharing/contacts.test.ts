/*
 * Checks the contacts code against a mocked expo-contacts: what a request for the permission
 * gives, when a request is made at all, and how the raw fields of a contact become the app's own.
 */
import { Contact, getPermissionsAsync, requestPermissionsAsync } from 'expo-contacts'
import { askForContacts, mayReadContacts, readContacts } from './contacts'

// ContactField is empty, so the fields asked for are undefined here. The mocked getAllDetails
// gives its answer regardless of them.
jest.mock('expo-contacts', () => ({
  Contact: { getAllDetails: jest.fn() },
  ContactField: {},
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
}))

// The first answer has no accessPrivileges, which counts as "all".
test.each([
  [{ granted: true }, 'all'],
  [{ granted: true, accessPrivileges: 'limited' }, 'limited'],
  [{ granted: false, accessPrivileges: 'none' }, 'none'],
])('the permission %j opens %s', async (answer, access) => {
  jest.mocked(requestPermissionsAsync).mockResolvedValue(answer as never)
  expect(await askForContacts()).toBe(access)
})

// A request would be granted in both cases, so false for "denied" shows that none was made.
test.each([
  ['undetermined', true],
  ['denied', false],
])('with a permission that is %s, a user who would agree is asked: %s', async (status, isAsked) => {
  jest.mocked(getPermissionsAsync).mockResolvedValue({ status, granted: false } as never)
  jest.mocked(requestPermissionsAsync).mockResolvedValue({ granted: true } as never)
  expect(await mayReadContacts()).toBe(isAsked)
})

test('contacts are read as far as they are filled in', async () => {
  // Called without a year for the second contact, whose birthday is then left out; 1990, 3 and 9
  // become 1990-03-09.
  const dated = (year?: number) => ({ label: 'birthday', date: { year, month: 3, day: 9 } })
  jest.mocked(Contact.getAllDetails).mockResolvedValue([
    {
      id: '1',
      fullName: ' 지영 ',
      phones: [{ number: '' }, { number: '010-1234-5678' }],
      thumbnail: null,
      emails: [{}, { address: 'jiyeong@example.com' }],
      dates: [{ label: 'anniversary', date: { year: 2020, month: 1, day: 1 } }, dated(1990)],
      image: 'content://picture',
    },
    { id: '2', fullName: null, phones: [], thumbnail: null, dates: [dated()] },
  ] as never)
  // toEqual passes over keys that are undefined, so what the second contact lacks need not be
  // listed. Of the first one, the empty number, the email without an address and the anniversary
  // are skipped.
  expect(await readContacts(['email', 'birthdate', 'pictureUri'])).toEqual([
    {
      id: '1',
      name: '지영',
      phoneNumbers: [{ number: '010-1234-5678' }],
      email: 'jiyeong@example.com',
      birthdate: '1990-03-09',
      pictureUri: 'content://picture',
    },
    { id: '2', name: '', phoneNumbers: [] },
  ])
})

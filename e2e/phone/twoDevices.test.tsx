/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { Alert } from 'react-native'
import { keepLetter } from '@/components/compose/screen/keepLetter'
import { showSaveFailure } from '@/components/compose/showSaveFailure'
import { useEditedText } from '@/components/kit/text/useEditedText'
import { withTexts, withTicks } from '@/domain/changes'
import { guardianChoice } from '@/domain/legacy/trustedPeople'
import { draftToEdit } from '@/domain/writing/savedLetterDrafts'
import { nameGuardians } from '@/server/legacy/testing'
import { letters, type Member, member, personOf, save } from '@/server/testMembers'
import { useDiary, useSaveDiaryEntry } from '@/services/diary/diaryQueries'
import { type CareChange, useCareInstructions, useSetCareInstruction } from '@/services/legacy/careInstructionQueries'
import { useGuardians, useSetGuardians } from '@/services/legacy/guardianQueries'
import { useLegacy, useSetReaders } from '@/services/legacy/legacyQueries'
import { useLegacyWills, useSaveLegacyWill } from '@/services/legacy/legacyWillsQueries'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { storeTokens } from '@/services/session'
import { renderQueryHook } from '@/services/testing'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { service, settle } from './app'

jest.useFakeTimers()

/** The same account on another device, which calls the service itself. */
let tablet: Member
/**
 * Ids of the recipients, not known until beforeAll has run. The tables below are built while the
 * file loads, so they must read these inside functions.
 */
let [mother, jisu, doyun] = ['', '', '']
beforeAll(async () => {
  tablet = await member(service, '01011110002', '민준')
  await tablet.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const named = (name: string, phone: string) => personOf(tablet, { name, phone }).then(({ id }) => id)
  mother = await named('엄마', '01011110003')
  jisu = await named('지수', '01011110004')
  doyun = await named('도윤', '01011110005')
  // The phone gets the tablet's own tokens, which makes the two one account. What one test stores
  // is still there for the next.
  await storeTokens(tablet.token, tablet.refreshToken)
})

type Named = { id: string; name: string }
const read = async (path: string) => (await tablet.call('GET', path)).body

/**
 * Renders the hook and insists that it shows something, so that the phone holds the first state
 * before the tablet changes it. The result stays live: its current follows later renders.
 */
async function open<Shown>(usePhone: () => Shown & { shown: unknown }) {
  const { result } = renderQueryHook(usePhone)
  await settle(() => {})
  expect(result.current.shown).toBeTruthy()
  return result
}

/**
 * One row for the test of lists. The order is before, usePhone, onTablet, change, after, and what
 * after reads must equal both.
 */
type List = {
  /** What both devices have at first. */
  before: () => Promise<unknown>
  /** What the phone shows, and the change that is made there. */
  usePhone: () => { shown: unknown; change: () => Promise<unknown> }
  /**
   * Runs when the phone has loaded its list but not changed it yet, so that the phone's own copy
   * is out of date.
   */
  onTablet: () => Promise<unknown>
  after: () => Promise<unknown>
  /**
   * A function, because the ids in it don't exist yet when the table is built.
   */
  both: () => unknown
}

const LISTS: Record<string, List> = {
  'who confirms a death': {
    before: () => nameGuardians(tablet, [{ id: mother }]),
    usePhone: () => {
      const { mutateAsync } = useSetGuardians()
      const choose = (ids: string[]) => guardianChoice(withTicks(ids, [{ id: doyun, isOn: true }]))
      return {
        shown: useGuardians().data,
        // The change is worked out from the guardians that the mutation hands over, not from what
        // is shown. From mother and jisu it makes mother, jisu and doyun; from the list first
        // loaded, jisu would be missing.
        change: () => mutateAsync(guardians => choose(guardians.map(({ recipientId }) => recipientId ?? ''))),
      }
    },
    onTablet: () => nameGuardians(tablet, [{ id: mother }, { id: jisu }]),
    after: async () => (await read('/guardians')).guardians.map(({ name }: Named) => name),
    both: () => ['엄마', '지수', '도윤'],
  },
  'who reads the wills': {
    before: () => tablet.call('PATCH', '/legacy', { willReaders: [mother, jisu] }),
    usePhone: () => {
      const { mutateAsync } = useSetReaders()
      // Unticks one person and leaves the others in their order: mother, jisu, doyun becomes jisu,
      // doyun.
      const without = (ids: string[]) => withTicks(ids, [{ id: mother, isOn: false }])
      return {
        shown: useLegacy().data,
        change: () => mutateAsync(({ willReaders }) => ({ willReaders: without(willReaders) })),
      }
    },
    onTablet: () => tablet.call('PATCH', '/legacy', { willReaders: [mother, jisu, doyun] }),
    after: async () => (await read('/legacy')).legacy.willReaders,
    both: () => [jisu, doyun],
  },
  'what a caretaker should know': {
    before: () => tablet.call('PUT', `/care-instructions/${mother}`, { notes: ['산책', '약'] }),
    usePhone: () => {
      const { mutateAsync } = useSetCareInstruction()
      // Puts the new text where the note '약' stood, wherever that is by now. The tablet has added
      // a note in front, so a remembered position would hit the wrong one.
      const change: CareChange = ({ notes }) => ({ notes: withTexts(notes, ['약 두 알'], '약') })
      return { shown: useCareInstructions().data, change: () => mutateAsync({ wardRecipientId: mother, change }) }
    },
    onTablet: () => tablet.call('PUT', `/care-instructions/${mother}`, { notes: ['병원은 화요일', '산책', '약'] }),
    after: async () => (await read('/care-instructions')).careInstructions[0].notes,
    both: () => ['병원은 화요일', '산책', '약 두 알'],
  },
}

// The tablet's change comes between the phone's loading and its saving. A phone that sent its own
// old list would wipe it out.
test.each(Object.entries(LISTS))('a list changed on two devices in turn keeps both changes: %s', async (_, list) => {
  await list.before()
  const result = await open(list.usePhone)
  await list.onTablet()
  await settle(result.current.change)
  expect(await list.after()).toEqual(list.both())
})

test('a letter that was changed on two devices in turn is two letters afterwards', async () => {
  // The key given here names this state of the letter, and the tablet's change below refers to it
  // with from=first.
  const { message } = (await save(tablet, [{ id: mother }], { saveKey: 'first' })).body
  // These calls have no data to wait for, so shown is simply true to satisfy open.
  const calls = await open(() => ({ shown: true, ...useLetterCalls() }))
  // Reads the calls and the draft anew each time, so that a second keep starts from what the first
  // left in the store.
  const keep = () => settle(() => keepLetter(calls.current, useMessageStore.getState().draft).catch(showSaveFailure))
  useMessageStore.setState({ draft: { ...draftToEdit(message), body: '전화의 글' } })
  await tablet.call('PATCH', `/messages/${message.id}?from=first`, { body: '태블릿의 글', saveKey: 'tablet' })
  await keep()
  // The first keep ends in this notice. It takes the second one to store the phone's text as a
  // letter of its own.
  expect(useSheetAlertStore.getState().current?.title).toBe('다른 기기에서 고친 편지예요')
  await keep()
  // This is the account's whole list, so no test before this one may save a letter.
  expect((await letters(tablet)).map(({ body }: { body: string }) => body)).toEqual(['전화의 글', '태블릿의 글'])
})

test('a letter that was only opened here shows what the other device has made of it', async () => {
  const { message } = (await save(tablet, [{ id: mother }], { saveKey: 'one' })).body
  const calls = await open(() => ({ shown: true, ...useLetterCalls() }))
  // The draft is made of the very message in draftBefore, so there is no edit of the phone's to
  // keep.
  useMessageStore.setState({ draft: draftToEdit(message), draftBefore: message })
  await tablet.call('PATCH', `/messages/${message.id}?from=one`, { body: '태블릿의 글', saveKey: 'two' })
  // Counted after the tablet's change, and compared instead of a fixed number because the letters
  // of the test above are still there.
  const count = (await letters(tablet)).length
  await settle(() => keepLetter(calls.current, useMessageStore.getState().draft).catch(showSaveFailure))
  expect(useMessageStore.getState().draft).toMatchObject({ id: message.id, body: '태블릿의 글' })
  expect(await letters(tablet)).toHaveLength(count)
})

/**
 * What the tests below need of a text: write stores it from the tablet, usePhone edits it on the
 * phone, and stored reads what the service has.
 */
type Text = {
  write: (text: string) => Promise<unknown>
  usePhone: () => { shown: unknown; draft: ReturnType<typeof useEditedText>; save: () => Promise<unknown> }
  stored: () => Promise<string>
}

const TEXTS: Record<string, Text> = {
  'a will': {
    write: willText => tablet.call('PUT', `/legacy/wills/${mother}`, { willText }),
    usePhone: () => {
      const { wills } = useLegacyWills()
      const { mutateAsync } = useSaveLegacyWill()
      // Null stands for a will that hasn't been loaded yet.
      const draft = useEditedText(wills[0] ?? null, will => will.willText, 'will')
      // The known that draft.save hands over has to reach the mutation along with the text.
      const save = () => draft.save((willText, known) => mutateAsync({ recipientId: mother, willText, known }))
      return { shown: wills[0], draft, save }
    },
    stored: async () => (await read('/legacy/wills')).wills[0].willText,
  },
  'a diary entry': {
    write: async body => {
      const [entry] = (await read('/diary')).entries
      // The first write creates the entry and later ones change it, so that there is one entry and
      // stored can read the first.
      return entry ? tablet.call('PATCH', `/diary/${entry.id}`, { body }) : tablet.call('POST', '/diary', { body })
    },
    usePhone: () => {
      const entry = useDiary().data?.[0]
      const { mutateAsync } = useSaveDiaryEntry()
      const draft = useEditedText(entry ?? null, ({ body }) => body, 'diary')
      const save = () => draft.save((body, known) => mutateAsync({ known, body, weather: null }))
      return { shown: entry, draft, save }
    },
    stored: async () => (await read('/diary')).entries[0].body,
  },
}

describe.each(Object.entries(TEXTS))('%s written on two devices in turn', (_, { write, usePhone, stored }) => {
  const alert = jest.spyOn(Alert, 'alert')
  /** Opens the text on the phone, has the tablet write another, and goes on as the phone does. */
  async function openText(typed?: string) {
    // Puts back the same first text, whatever the test before has left.
    await write('처음')
    const result = await open(usePhone)
    // Typed before the tablet writes, so it builds on the first text and knows nothing of the
    // newer one.
    if (typed) await settle(() => result.current.draft.type(typed))
    await write('태블릿의 글')
    return {
      text: () => result.current.draft.text,
      /** Gives whether that was done, with this answer to the question what becomes of the newer text. */
      save: async (answer?: string) => {
        // Presses the button that bears the answer. Without an answer none is pressed, as if the
        // question were left open. The question must quote the tablet's text, so that nobody
        // decides unseen.
        alert.mockImplementation((_title, message, buttons) => {
          expect(message).toContain('태블릿의 글')
          buttons?.find(({ text }) => text === answer)?.onPress?.()
        })
        let isSaved = false
        // A save that is refused or called off rejects. That is caught here and given as false, so
        // that a test can look at what is left.
        await settle(() =>
          result.current.save().then(
            () => {
              isSaved = true
            },
            () => {},
          ),
        )
        return isSaved
      },
    }
  }

  test('stays when nothing was typed here, and shows', async () => {
    const phone = await openText()
    // The items are awaited from left to right, so the text and the stored one are read after the
    // save. With nothing typed, the save is refused and the phone takes over the tablet's text.
    expect([await phone.save(), phone.text(), await stored()]).toEqual([false, '태블릿의 글', '태블릿의 글'])
  })

  test('is never replaced unseen, and both can be kept', async () => {
    const phone = await openText('전화의 글')
    expect([await phone.save('취소'), phone.text(), await stored()]).toEqual([false, '전화의 글', '태블릿의 글'])
    // Choosing both saves nothing yet: the service still has the tablet's text. The next save
    // stores the two, the tablet's first, with an empty line between, and needs no answer.
    expect([await phone.save('함께 남기기'), await stored()]).toEqual([false, '태블릿의 글'])
    expect([await phone.save(), await stored()]).toEqual([true, '태블릿의 글\n\n전화의 글'])
  })

  test('is replaced by whoever wants that', async () => {
    const phone = await openText('전화의 글')
    // With this answer one save is enough, and the tablet's text is replaced.
    expect([await phone.save('지금 글만'), await stored()]).toEqual([true, '전화의 글'])
  })
})

test('the phone shows the whole diary', async () => {
  // Gives "0" to "60", each different, so that a missing entry can't hide behind an equal one.
  const written = Array.from({ length: 61 }, (_, line) => `${line}`)
  for (const body of written) await tablet.call('POST', '/diary', { body })
  const diary = await open(() => ({ shown: useDiary().data }))
  // Disregards the order, and allows for the entry that the tests above have left in the diary.
  expect(diary.current.shown?.map(({ body }) => body)).toEqual(expect.arrayContaining(written))
})

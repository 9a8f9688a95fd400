/*
 * Sends a letter request through withPhoneOnDemand and plays the user who answers the prompt for a
 * phone. The server's answers are taken from a queue, one per request, so the first refusal and
 * the outcome of the repeat can differ. The prompt lives in a shared store, which the tests read
 * for the reason shown and settle with the user's choice.
 */
import { api } from '@/services/api'
import { answerRequests, refusal } from '@/services/testing'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { withPhoneOnDemand } from './phoneOnDemand'

jest.mock('@/device/storage/tokenStore')

const phone = usePhoneRequiredStore.getState
const phoneRequired = (reason?: string) => refusal(409, 'phone_required', { reason })
const save = () => withPhoneOnDemand(async () => (await api.post('/letters')).data)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Sends a request, and gives its outcome once the user has answered the prompt, if one opened. */
async function outcomeOf(request: Promise<unknown>, linked: boolean) {
  // A refusal is turned into a value right away, so that it is handled before the timers move and
  // can be compared like a success.
  const outcome = request.catch(error => ({ refused: error.response.data }))
  // Matches the delay before the prompt opens; with less, the store would not be visible yet.
  await jest.advanceTimersByTimeAsync(350)
  // Read before settling, which closes the prompt. False means that none opened.
  const reason = phone().visible && phone().reason
  phone().settle(linked)
  return { reason, outcome: await outcome }
}

// Any reason other than guardian is shown as sms_delivery, a missing one included.
test.each([
  ['guardian', 'guardian'],
  ['sms_delivery', 'sms_delivery'],
  [undefined, 'sms_delivery'],
])('a phone is asked for, and the request sent once more: reason %s', async (reason, shown) => {
  const answers = [phoneRequired(reason), { id: 1 }]
  const requests = answerRequests({ 'POST /letters': () => answers.shift() })
  expect(await outcomeOf(save(), true)).toEqual({ reason: shown, outcome: { id: 1 } })
  expect(requests).toHaveLength(2)
})

// Without a phone the first refusal is thrown and the second answer is never fetched. With one,
// the request is repeated once and its new refusal goes straight to the caller, with no second
// prompt.
test.each<[string, ReturnType<typeof refusal>[], boolean, string | false]>([
  ['the user does not link a phone', [phoneRequired('first'), phoneRequired('second')], false, 'first'],
  ['the server asks again', [phoneRequired('first'), phoneRequired('second')], true, 'second'],
])('the refusal reaches the caller when %s', async (_, answers, linked, reason) => {
  answerRequests({ 'POST /letters': () => answers.shift() })
  expect((await outcomeOf(save(), linked)).outcome).toEqual({ refused: { error: 'phone_required', reason } })
  expect(phone().visible).toBe(false)
})

// Status and error code must both match: a 409 with another code, or this code under a 403, is no
// request for a phone.
test.each([
  [409, 'already_sent'],
  [403, 'phone_required'],
])('other refusals pass without a prompt: %i %s', async (status, error) => {
  answerRequests({ 'POST /letters': refusal(status, error) })
  expect(await outcomeOf(save(), true)).toEqual({ reason: false, outcome: { refused: { error } } })
})

test('requests that meet the refusal together share one prompt', async () => {
  // Both first tries take the two refusals, and the repeats take the two letters. The prompt keeps
  // the reason of whoever asked first, and one settle releases both.
  const answers = [phoneRequired('guardian'), phoneRequired(), { id: 1 }, { id: 2 }]
  answerRequests({ 'POST /letters': () => answers.shift() })
  const both = Promise.all([save(), save()])
  expect(await outcomeOf(both, true)).toEqual({ reason: 'guardian', outcome: [{ id: 1 }, { id: 2 }] })
})

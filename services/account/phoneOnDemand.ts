import { isRefusedWith, refusalOf } from '@/services/refusal'
import { wait } from '@/services/wait'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'

/** Sheets on screen need this long to close before the prompt can open. */
const PROMPT_DELAY_MS = 350

export const isPhoneRequiredError = (error: unknown) =>
  isRefusedWith(error, 409) && refusalOf(error).error === 'phone_required'

/** Runs a request that may need a verified phone; when it does, asks for one and runs the request once more. */
export async function withPhoneOnDemand<T>(request: () => Promise<T>): Promise<T> {
  try {
    return await request()
  } catch (error) {
    if (!isPhoneRequiredError(error)) throw error
    await wait(PROMPT_DELAY_MS)
    const reason = refusalOf(error).reason === 'guardian' ? 'guardian' : 'sms_delivery'
    if (!(await usePhoneRequiredStore.getState().ask(reason))) throw error
    return request()
  }
}

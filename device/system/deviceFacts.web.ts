/*
 * Reports no physical device, id or model, whatever the browser runs on.
 */
import type * as phone from './deviceFacts'

export const readDeviceFacts: typeof phone.readDeviceFacts = () => ({ isPhysical: false, id: null, model: null })

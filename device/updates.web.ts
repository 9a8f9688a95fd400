/*
 * On the web, starting anew is a plain page reload.
 */
import type * as phone from './updates'

export const reloadApp: typeof phone.reloadApp = async () => location.reload()

/*
 * Takes the launch link from the page's address once, as the module loads.
 */
import type * as phone from './links'
import { onOutside } from './outside.web'

const { pathname, search, hash } = window.location

export const launchLink: typeof phone.launchLink = pathname + search + hash
export const onLink: typeof phone.onLink = listener => onOutside('link', listener)

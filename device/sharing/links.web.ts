/*
 * Gives the address that this tab was loaded with, and passes on links sent from other tabs.
 */
import { onOutside } from '@/device/played/outside.web'
import type * as phone from './links'

/**
 * Read once at load, so moving between screens later doesn't change launchLink.
 */
const { pathname, search, hash } = window.location

export const launchLink: typeof phone.launchLink = pathname + search + hash
export const onLink: typeof phone.onLink = listener => onOutside('link', listener)

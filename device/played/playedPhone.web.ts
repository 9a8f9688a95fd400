/*
 * Keeps the played phone's settings in local storage, where they outlast a reload and reach the
 * other tabs.
 */
import { create } from 'zustand'
import type * as phone from './playedPhone'

const KEY = 'velu.playedPhone'
const read = (): phone.PlayedPhone => JSON.parse(localStorage.getItem(KEY) ?? '{}')

// All tabs are on the same phone.
export const usePlayedPhone: typeof phone.usePlayedPhone = create(read)
usePlayedPhone.subscribe(played => localStorage.setItem(KEY, JSON.stringify(played)))
window.addEventListener('storage', ({ key }) => {
  // Replaces the state instead of merging, so that a setting removed in another tab goes away here
  // too.
  if (key === KEY) usePlayedPhone.setState(read(), true)
})

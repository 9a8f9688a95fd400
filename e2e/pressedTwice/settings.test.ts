/*
 * Hands the settings path to the shared two-press check, with PACKS.
 */
import { testTwoPresses } from './everything'
import { PACKS } from './finger'

testTwoPresses('/settings', PACKS)

/*
 * Hands the calendar path to the shared two-press check, with RECEIVED and DRAFT.
 */
import { testTwoPresses } from './everything'
import { DRAFT, RECEIVED } from './finger'

testTwoPresses('/calendar', RECEIVED, DRAFT)

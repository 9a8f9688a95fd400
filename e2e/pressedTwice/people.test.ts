/*
 * Hands the people path to the shared two-press check, with PERSON and SELF.
 */
import { testTwoPresses } from './everything'
import { PERSON, SELF } from './finger'

testTwoPresses('/people', PERSON, SELF)

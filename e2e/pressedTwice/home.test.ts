/*
 * Hands the root path alone to the shared two-press check.
 */
import { testTwoPresses } from './everything'

testTwoPresses('/')

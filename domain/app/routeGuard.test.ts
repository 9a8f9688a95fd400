/*
 * Checks where redirectFor sends a session that stands on the given route segments; null means
 * that it may stay. The sessions build on one another, from signed out through newly signed in to
 * onboarded, and some cases override a field.
 */
import { redirectFor } from './routeGuard'

const phone = { phone: '01012345678', birthdate: null }
const out = { token: null, user: null, onboarded: false, hasGivenBirthdate: false }
const fresh = { ...out, token: 't', user: phone }
/**
 * The birth date is still null here, which makes no difference: it is looked at only while
 * `onboarded` is false.
 */
const settled = { ...fresh, onboarded: true }

// The group counts as well as the screen: settings/profile shares a step's name but is still sent
// to the real step. A null user is not taken to lack a phone.
test.each([
  ['signed out, a link to a person', out, ['people', 'add'], '/(auth)'],
  ['signed out, signing in', out, ['(auth)', 'login'], null],
  ['signed out, a link to the end of onboarding', out, ['(auth)', 'complete'], '/(auth)'],
  ['no phone', { ...settled, user: { ...phone, phone: null } }, ['(tabs)'], '/(auth)/verify'],
  ['no phone, proving one', { ...settled, user: { ...phone, phone: null } }, ['(auth)', 'verify'], null],
  ['the phone may come later', { ...settled, user: { ...phone, phone: null, phoneDeferred: true } }, ['(tabs)'], null],
  ['a new user on the tabs', fresh, ['(tabs)'], '/(auth)/profile'],
  ['a new user giving the birth date', fresh, ['(auth)', 'birthdate'], null],
  ['a new user on a settings screen named as a step', fresh, ['settings', 'profile'], '/(auth)/profile'],
  ['a new user past the birth date by a link', fresh, ['(auth)', 'complete'], '/(auth)/profile'],
  ['a new user who has just given it', { ...fresh, hasGivenBirthdate: true }, ['(auth)', 'complete'], null],
  [
    'a new user who gave it earlier',
    { ...fresh, user: { ...phone, birthdate: '2000-01-01' } },
    ['(auth)', 'invite'],
    null,
  ],
  ['a known user on a sign-in screen', settled, ['(auth)'], '/(tabs)'],
  ['a known user whose record could not be read', { ...settled, user: null }, ['(tabs)', 'people'], null],
])('%s', (_, session, segments, expected) => expect(redirectFor(session, segments)).toBe(expected))

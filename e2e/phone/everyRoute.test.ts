/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { readdirSync } from 'node:fs'
import { type Href, router } from 'expo-router'
import { processColor, StyleSheet } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { storeTokens } from '@/services/session'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { inReach, openApp, service, settle, step, until, type View, views } from './app'
import type * as life from './life'

declare function requireOutside<Module>(file: string): Module

/** As the router names them, such as "/(tabs)/people" and "/memorial/[id]". */
const ROUTES = readdirSync('routes', { recursive: true, encoding: 'utf8' })
  .map(file => `/${file.replaceAll('\\', '/')}`)
  .filter(file => file.endsWith('.tsx') && !/^\/dev\/|\/[_+]/.test(file))
  .map(file => file.replace(/(\/index)?\.tsx$/, ''))
  .sort()
/** Routes that only send the user on. */
const LEADS_ON: Record<string, string> = { '/(tabs)/write': '/(tabs)', '/anniversary-letter': '/(tabs)/people' }
/** One for the data, one for what is drawn once it has been measured. */
const STEPS_TO_OPEN = 2
const MOST_ABOVE_BACK = 10

/** What a browser draws all the same, and Android leaves out or ends the app for. */
function refusedByAndroid({ type, props, children }: View): string[] {
  const bareTexts = /Text/.test(`${type}`) ? [] : children.filter((child: unknown) => typeof child === 'string')
  const drawn = Object.entries({ ...StyleSheet.flatten(props.style), path: props.d })
  const spoken = Object.values(props.accessibilityValue ?? {}).concat(props['aria-valuenow'])
  return [
    ...bareTexts.map((text: unknown) => `"${text}" outside a Text`),
    ...drawn.filter(([, value]) => /NaN|Infinity|calc\(/.test(`${value}`)).map(style => style.join(' is ')),
    ...spoken.filter(value => typeof value === 'number' && value % 1 !== 0).map(value => `${value} is no whole value`),
  ]
}

/** These know the names that a browser has for what a screen reader says. A window has none on Android. */
const KNOWS_ARIA = /^(View|Text|TextInput|Image|Modal)$/

/** What a browser says, and TalkBack wouldn't; and words for TalkBack alone that everybody would see. */
function keptFromTalkBack({ type, props }: View): string[] {
  const { 'aria-label': label, 'aria-live': live, accessible, accessibilityLabel, accessibilityLiveRegion } = props
  const kind = `${type}`
  const isLeftOut = kind === 'View' && !accessible && props.collapsable !== false
  const { color } = StyleSheet.flatten(props.style) ?? {}
  return [
    ...(isLeftOut && (label || live) ? [`a View that only lays out others says "${label ?? live}"`] : []),
    ...(label && !accessibilityLabel && !KNOWS_ARIA.test(kind) ? [`${kind} doesn’t get its name "${label}"`] : []),
    ...(live && !accessibilityLiveRegion && kind === 'Text' ? [`"${props.children}" isn’t read out`] : []),
    ...(color && processColor(color) === 0 && kind === 'Text' ? [`"${props.children}" is drawn in black`] : []),
  ]
}

/** How far down a view is led by those around it. Nothing is measured here, but what they say of it can be added up. */
function topOf(view: View | null): number {
  if (!view) return 0
  const { style, contentContainerStyle } = typeof view.type === 'string' ? view.props : {}
  const { top = 0, marginTop = 0, paddingTop = 0 } = StyleSheet.flatten([style, contentContainerStyle])
  return top + marginTop + paddingTop + topOf(view.parent)
}

/** Where a back button stands that lies under the status bar, or keeps clear of it twice. */
function misplacedBackButtons() {
  const statusBar = initialWindowMetrics?.insets.top ?? 0
  return views()
    .filter(({ props }) => /뒤로가기$|^닫기$/.test(props['aria-label'] ?? props.accessibilityLabel))
    .map(topOf)
    .filter(top => top < statusBar || top > statusBar + MOST_ABOVE_BACK)
    .map(top => `the back button stands at ${top} px`)
}

test('every route opens with data', async () => {
  const { liveALife } = requireOutside<typeof life>('./life.ts')
  const { user, addresses } = await liveALife(service)
  await storeTokens(user.token, user.refreshToken)
  const app = openApp()
  await until('home', () => inReach().queryByRole('tab', { name: '쓰기' }))

  const faults: string[] = []
  for (const route of ROUTES) {
    const toOpen = addresses[route] ?? (route.includes('[') ? [] : [route])
    if (toOpen.length === 0) faults.push(`${route}: life.ts gives it no address`)
    for (const address of toOpen) {
      await settle(() => {
        // Only a rehearsal lets a member onto the screens of the sign-up.
        if (route.startsWith('/(auth)')) useSignupTestStore.getState().start()
        router.replace(address as Href)
      })
      for (let i = 0; i < STEPS_TO_OPEN; i++) await step()

      const shown = `/${app.getSegments().join('/')}`
      const found = [
        ...(shown === (LEADS_ON[route] ?? route) ? [] : [`leads to ${shown}`]),
        ...app.UNSAFE_queryAllByType(ErrorState).map(({ props }) => props.message),
        ...views().flatMap(view => [...refusedByAndroid(view), ...keptFromTalkBack(view)]),
        ...misplacedBackButtons(),
      ]
      faults.push(...found.map(fault => `${address}: ${fault}`))
    }
  }
  expect(faults).toEqual([])
})

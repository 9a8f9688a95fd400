import './facilities'
import { act, fireEvent, screen, within } from '@testing-library/react-native'
import axios from 'axios'
import { renderRouter } from 'expo-router/testing-library'
import { Dimensions, StyleSheet } from 'react-native'
import type { TestService } from '@/server/testing'
import { askService } from './askService'

// The whole app as Android runs it, against a service of its own. A test file names ./environment.js in its first
// comment and is one run of the app: the stores and what the phone has saved last until the file ends. `restart.ts`
// begins another on the same phone.

const ROW_HEIGHT = 48
const STEP_MS = 250
/** On the app's clock, which a busy machine doesn't hurry. */
const PATIENCE_MS = 15_000

// A road is long, and the first one on a machine also translates every screen.
jest.setTimeout(300_000)

declare const serviceOfTest: TestService
export const service = serviceOfTest

const requests: Promise<unknown>[] = []
axios.defaults.adapter = config => {
  const answer = askService(service, config)
  requests.push(answer.catch(() => {}))
  return answer
}

const complaints = jest.spyOn(console, 'error')
afterEach(() => expect(complaints.mock.calls).toEqual([]))

export type View = typeof screen.root
export const views = (): View[] => screen.UNSAFE_root.findAll((view: View) => typeof view.type === 'string')
const isA = (kind: string) => (view: View) => view.type === kind
const topSheet = () => views().findLast(isA('Modal'))
/** What a finger can reach: an open sheet covers all else. */
export const inReach = () => within(topSheet() ?? screen.UNSAFE_root)

const shown = new WeakSet<View>()

/** Nothing is measured here: a new view is told the size that its style names, or else that of a row. */
function showNewViews() {
  for (const view of views().filter(view => !shown.has(view))) {
    shown.add(view)
    const { width, height } = StyleSheet.flatten(view.props.style) ?? {}
    const layout = {
      x: 0,
      y: 0,
      width: typeof width === 'number' ? width : Dimensions.get('window').width,
      height: typeof height === 'number' ? height : ROW_HEIGHT,
    }
    view.props.onLayout?.({ nativeEvent: { layout }, persist: () => {} })
    view.props.onShow?.()
  }
}

/** Lets something happen, and all that follows from it at once. The clock stands still while the service answers. */
export const settle = (happen: () => void) =>
  act(async () => {
    happen()
    do {
      await Promise.all(requests.splice(0))
      await jest.advanceTimersByTimeAsync(0)
    } while (requests.length > 0)
  })

export async function step() {
  await settle(showNewViews)
  await settle(() => jest.advanceTimersByTime(STEP_MS))
}

/** Lets time pass until something is found. */
export async function until<T>(what: string, find: () => T): Promise<NonNullable<T>> {
  for (let waited = 0; waited < PATIENCE_MS; waited += STEP_MS) {
    await step()
    const found = find()
    if (found) return found
  }
  const texts = inReach()
    .queryAllByText(/./)
    .map(text => text.children.filter((child: unknown) => typeof child === 'string').join(''))
  throw new Error(`Waited in vain for ${what}. The screen says: ${texts.join(' | ')}`)
}

export function openApp(initialUrl = '/') {
  jest.useFakeTimers({ now: service.now().getTime() })
  return renderRouter('./routes', { initialUrl })
}

export const read = (text: string) => until(text, () => inReach().queryAllByText(text, { exact: false })[0])

export async function press(name: string, role = 'button') {
  const control = await until(name, () => inReach().queryByRole(role, { name, disabled: false }))
  await settle(() => fireEvent.press(control))
}

export async function type(label: string, text: string) {
  const field = await until(label, () => inReach().queryAllByLabelText(label).find(isA('TextInput')))
  await settle(() => fireEvent.changeText(field, text))
}

/** With the phone's back button. */
export async function closeSheet() {
  const sheet = await until('a sheet', topSheet)
  await settle(() => fireEvent(sheet, 'requestClose'))
}

import { router } from 'expo-router'
import { CommonActions, type NavigationAction, type NavigationState } from 'expo-router/react-navigation'
import { markLeavingSendFlow } from '@/stores/letters/sendFlow'
import { startAt } from './startAt'

const SEND_FLOW = ['ai/interview', 'message/card', 'message/compose', 'message/schedule', 'message/handwriting']

/** What `useNavigation` gives a screen of the root stack. */
type Navigation = { getState: () => NavigationState | undefined; dispatch: (action: NavigationAction) => void }

const idOf = (params: object | undefined) => (params && 'id' in params ? params.id : undefined)

const withoutSendFlow = ({ routes }: NavigationState) => routes.filter(({ name }) => !SEND_FLOW.includes(name))

/** Takes the screens that a letter was written on off the stack, and lands on `pathname`: where it lies beneath, there. */
export function leaveSendFlow(
  navigation: Navigation,
  pathname: string,
  wanted: Record<string, string | undefined> = {},
) {
  markLeavingSendFlow()
  const params = Object.fromEntries(Object.entries(wanted).filter(([, value]) => value))
  const state = navigation.getState()
  if (!state) return router.replace({ pathname, params })

  const kept = withoutSendFlow(state)
  if (pathname.startsWith('/(tabs)')) {
    const land = kept.some(({ name }) => name === '(tabs)') ? router.dismissTo : startAt
    return land({ pathname, params })
  }

  // Asked for by its address, a person's page would open a second time.
  const name = pathname.slice(1)
  const page = kept.findLast(route => route.name === name && idOf(route.params) === params.id)
  const beneath = page ? kept.slice(0, kept.indexOf(page)) : kept
  const routes = [...beneath, { ...page, name, params: { ...page?.params, ...params } }]
  navigation.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }))
}

/** The same at the end of a save: whoever has gone on to another screen meanwhile stays there. */
export function leaveSavedLetter(navigation: Navigation, pathname: string, params: Record<string, string>) {
  const state = navigation.getState()
  const routes = state ? withoutSendFlow(state) : []
  if (!state || routes.at(-1) !== state.routes.at(-1)) return leaveSendFlow(navigation, pathname, params)
  markLeavingSendFlow()
  navigation.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }))
}

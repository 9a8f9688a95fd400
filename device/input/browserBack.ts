/**
 * Asks `holds` whenever a browser's own back button is about to leave the page that is open now, and stays there when it
 * says so; gives what stops it. `isAsked` tells a press of that button from a step back that the app takes by itself. On a
 * phone the router itself asks.
 */
export const onBrowserBack =
  (_holds: (isAsked: boolean) => boolean): (() => void) =>
  () => {}

/** Has a browser ask before it closes or reloads the page; gives what ends that. A phone does neither by itself. */
export const askBeforeClosing = (): (() => void) => () => {}

/** Where going back from a tab leads: on a phone, home. */
export const TAB_BACK_BEHAVIOR: 'firstRoute' | 'fullHistory' = 'firstRoute'

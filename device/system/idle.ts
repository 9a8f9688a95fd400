const AT_THE_LATEST_MS = 300

/** Waits until nothing else is to be done, but not for long: beside a moving bottle, a slow machine never rests. */
export const idle = () =>
  new Promise<unknown>(resolve => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(resolve, { timeout: AT_THE_LATEST_MS })
    else setTimeout(resolve, AT_THE_LATEST_MS) // Safari
  })

/** Has a browser fetch a module after the start of the app, when there is time, and gives it to whoever needs it sooner. */
export function loadedWhenIdle<Module>(load: () => Promise<Module>) {
  idle()
    .then(load)
    .catch(() => {})
  return load
}

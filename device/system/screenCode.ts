// A phone holds the code of every screen from the start. A browser fetches it screen by screen.

/** Whether the splash already stands when the root layout is first drawn. */
export const SPLASH_COMES_FIRST: boolean = false

/** Fetches the code that several screens share. No screen can be opened before it has come. */
export async function fetchSharedCode() {}

/** Fetches the screens that were not opened yet, so that they still open when the connection has gone. */
export function prefetchScreens() {}

/** Whether a screen failed because its code could not be fetched. */
export const isFetchFailure = (_error: unknown) => false

/** Gives such a screen another chance. Fails while there is no connection. */
export async function reloadScreens() {}

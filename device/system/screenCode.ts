// A phone holds the code of every screen from the start. A browser fetches it screen by screen.

/** Fetches the screens that were not opened yet, so that they still open when the connection has gone. */
export function prefetchScreens() {}

/** Whether a screen failed because its code could not be fetched. */
export const isFetchFailure = (_error: unknown) => false

/** Gives such a screen another chance. Fails while there is no connection. */
export async function reloadScreens() {}

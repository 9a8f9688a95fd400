/** The address that a browser opened the app with. A phone's router asks by itself where such links lead. */
export const launchLink: string | null = null

/** Calls for each link that a browser's app gets from outside; gives the function that ends this. */
export const onLink =
  (_listener: (link: string) => void): (() => void) =>
  () => {}

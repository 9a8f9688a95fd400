import type * as phone from './redrawPath'

// The library's shapes for browsers look for what is new under `style`.
export const redrawPath: typeof phone.redrawPath = (path, d) => {
  const change = { d, style: { d } }
  path.setNativeProps(change)
}

import type { ReactElement } from 'react'
import { StyleSheet, unstable_createElement } from 'react-native'
import type * as phone from './bareText'

declare module 'react-native' {
  /** Only in a browser: an element of the page, with the app's kind of styles. */
  export function unstable_createElement(tag: string, props: object): ReactElement
}

// A `Text` prepares for touches and layout events, and is a layer of its own to the browser.
export const BareText: typeof phone.BareText = ({ style, ...props }) =>
  unstable_createElement('div', { ...props, dir: 'auto', style: [styles.text, style] })

const text = { boxSizing: 'border-box', whiteSpace: 'pre-wrap', wordWrap: 'break-word' } as const
const styles = StyleSheet.create({ text })

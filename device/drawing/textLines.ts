import type { ComponentPropsWithRef } from 'react'
import type { Text } from 'react-native'

/** What makes a text report its lines, once it has been laid out. */
export const reportLines = (report: (lines: string[]) => void): ComponentPropsWithRef<typeof Text> => ({
  onTextLayout: ({ nativeEvent: { lines } }) => report(lines.map(line => line.text)),
})

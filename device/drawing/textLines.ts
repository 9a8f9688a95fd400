import type { ComponentPropsWithRef } from 'react'
import type { Text, TextStyle } from 'react-native'

export type TextLine = { text: string; x: number; y: number; width: number; height: number }

/** What makes a text report its lines, once it has been laid out. */
export const reportLines = (report: (lines: TextLine[]) => void): ComponentPropsWithRef<typeof Text> => ({
  onTextLayout: ({ nativeEvent: { lines } }) =>
    report(lines.map(({ text, x, y, width, height }) => ({ text, x, y, width, height }))),
})

/** For a run of another size within a text: its lines stay as high as they are. */
export const WITHIN_LINE: TextStyle = {}

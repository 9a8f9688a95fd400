import { Text, type TextStyle } from 'react-native'

type Props = { style: TextStyle; 'aria-hidden'?: boolean; children: string }

/** A text that can be neither pressed nor measured, cheap enough for thousands. Its style alone gives its size. */
export const BareText = (props: Props) => <Text {...props} allowFontScaling={false} />

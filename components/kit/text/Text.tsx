import { type ComponentPropsWithRef, useContext } from 'react'
import { Text as PlatformText } from 'react-native'
import { PostcardWordContext, postcardWords } from './postcardWords'
import { holdsEmoji, textStyle, useEffectiveFontScale } from './textStyle'

type Props = ComponentPropsWithRef<typeof PlatformText>

/** The colour of a text that takes its room without showing. Android draws a wholly transparent one in black. */
export const INVISIBLE_TEXT = '#00000001'

/** Every text of the app. */
export function Text({ style, children, allowFontScaling: _, maxFontSizeMultiplier: __, ...props }: Props) {
  const fontScale = useEffectiveFontScale()
  const isPostcard = useContext(PostcardWordContext)
  return (
    <PlatformText
      lineBreakStrategyIOS="hangul-word"
      {...props}
      style={textStyle(style, fontScale, holdsEmoji(children))}
      allowFontScaling={false}
    >
      {isPostcard ? postcardWords(children) : children}
    </PlatformText>
  )
}

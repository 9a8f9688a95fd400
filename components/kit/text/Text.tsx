import { type ComponentPropsWithRef, useContext } from 'react'
import { Text as PlatformText } from 'react-native'
import { PostcardWordContext, postcardWords } from './postcardWords'
import { holdsEmoji, textStyle, useEffectiveFontScale } from './textStyle'

type Props = ComponentPropsWithRef<typeof PlatformText>

/** React Native hands on a view's `aria-live`, but not a text's; and what these roles imply, only a browser knows. */
function liveRegion({ role, 'aria-live': live }: Props) {
  if (live) return live === 'off' ? 'none' : live
  return role === 'alert' ? 'assertive' : role === 'status' ? 'polite' : undefined
}

/** Every text of the app. */
export function Text({ style, children, allowFontScaling: _, maxFontSizeMultiplier: __, ...props }: Props) {
  const fontScale = useEffectiveFontScale()
  const isPostcard = useContext(PostcardWordContext)
  return (
    <PlatformText
      lineBreakStrategyIOS="hangul-word"
      accessibilityLiveRegion={liveRegion(props)}
      {...props}
      style={textStyle(style, fontScale, holdsEmoji(children))}
      allowFontScaling={false}
    >
      {isPostcard ? postcardWords(children) : children}
    </PlatformText>
  )
}

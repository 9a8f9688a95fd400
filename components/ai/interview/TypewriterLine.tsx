import { useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'

const CHARACTER_MS = 28
/** How far the typing may fall behind on a busy phone, before all is shown at once. */
const LAG_MAX_MS = 1500

/** How many of so many characters have been typed. It starts over whenever it is enabled again. */
function useTypewriter(length: number, enabled: boolean) {
  const [count, setCount] = useState(0)
  useEffect(() => {
    if (!enabled) return
    const typing = setInterval(() => setCount(typed => typed + 1), CHARACTER_MS)
    const safety = setTimeout(setCount, length * CHARACTER_MS + LAG_MAX_MS, length)
    return () => {
      clearInterval(typing)
      clearTimeout(safety)
      setCount(0)
    }
  }, [length, enabled])
  return enabled ? Math.min(count, length) : length
}

type Props = {
  text: string
  style: StyleProp<TextStyle>
  /** It is being typed. Its owner ends that at `onDone`. */
  active: boolean
  onDone: () => void
  /** Follows the text, in small type. */
  counterText?: string
}

export function TypewriterLine({ text, style, active, onDone, counterText = '' }: Props) {
  const { soil } = useColors()
  // A syllable is one step, and an emoji is never cut in half.
  const characters = Array.from(text.normalize('NFC'))
  const length = characters.length + counterText.length
  const count = useTypewriter(length, active)
  const isDone = active && count === length
  const finish = useEffectEvent(onDone)
  useEffect(() => {
    if (isDone) finish()
  }, [isDone])
  return (
    <Text style={style}>
      {characters.slice(0, count).join('')}
      {count > characters.length && (
        <Text style={[styles.counter, { color: soil[600] }]}>
          {`\u2002${counterText.slice(0, count - characters.length)}`}
        </Text>
      )}
    </Text>
  )
}

const styles = StyleSheet.create({ counter: { fontFamily: fonts.medium, fontSize: 15, letterSpacing: 0 } })

import { View } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { Text } from '@/components/kit/text/Text'
import { PICTURE_GROUND, useLettering } from './lettering'

const WIDTH = 0.84

type Props = { type: string; line: string; avatar: string | null; size: number }

/** The type of the sender's writing, under their picture. */
export function StyleArt({ type, line, avatar, size }: Props) {
  const lettering = useLettering(size)
  const circle = { width: 0.3 * size, height: 0.3 * size, borderRadius: 0.15 * size, backgroundColor: PICTURE_GROUND }
  // A browser can't shrink a text to fit. No syllable is wider than its font size.
  const typeShare = Math.min(0.12, WIDTH / type.length)
  return (
    <View style={{ width: WIDTH * size, alignItems: 'center' }}>
      {avatar && <RetryImage uri={avatar} style={circle} aria-hidden />}
      <Text numberOfLines={1} style={[lettering('display', typeShare), { marginTop: 0.04 * size }]}>
        {type}
      </Text>
      {line !== '' && (
        <Text numberOfLines={2} style={[lettering('body', 0.06, 0.09), { marginTop: 0.025 * size, opacity: 0.85 }]}>
          {line}
        </Text>
      )}
      <Text style={[lettering('body', 0.05), { marginTop: 0.03 * size, opacity: 0.6 }]}>내 말투체</Text>
    </View>
  )
}

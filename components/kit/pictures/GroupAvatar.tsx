import { StyleSheet, View, type ViewStyle } from 'react-native'
import { useColors } from '@/components/kit/theme'
import { RetryImage } from './RetryImage'

const RIM = 2

const TOP_LEFT = { top: 0, left: 0 }
const TOP_RIGHT = { top: 0, right: 0 }
const BOTTOM_LEFT = { bottom: 0, left: 0 }
const BOTTOM_RIGHT = { bottom: 0, right: 0 }

/** For two, three and four people: how much of the square each takes, and where. */
const LAYOUTS: { share: number; places: ViewStyle[] }[] = [
  { share: 0.66, places: [TOP_LEFT, BOTTOM_RIGHT] },
  { share: 0.58, places: [{ top: 0, alignSelf: 'center' }, BOTTOM_LEFT, BOTTOM_RIGHT] },
  { share: 0.52, places: [TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT] },
]

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })

/** The pictures of up to four people in the place of one. */
export function GroupAvatar({ urls, size = 48 }: { urls: readonly string[]; size?: number }) {
  const { card } = useColors()
  const shown = urls.filter(Boolean).slice(0, 4)
  const layout = LAYOUTS[shown.length - 2]
  if (!layout) return <RetryImage uri={shown[0]} style={circle(size)} />
  const each = circle(Math.round(size * layout.share))
  return (
    <View style={{ width: size, height: size }}>
      {layout.places.map((place, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two people may have the same picture
        <View key={i} style={[styles.rim, each, place, { backgroundColor: card }]}>
          <RetryImage uri={shown[i]} style={circle(each.width - 2 * RIM)} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ rim: { position: 'absolute', padding: RIM } })

/*
 * Draws screenshots as square tiles in three columns and marks the picked ones with a shade and
 * their number. It holds no selection of its own: a press reports the id, and the numbers follow
 * from the order of the ids that the parent passes back.
 */
import { FlatList, Image, Pressable, StyleSheet, View } from 'react-native'
import { STABLE_BOTTOM_INSET, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, useColors } from '@/components/kit/theme'
import type { LibraryAsset } from '@/device/media/libraryAssets'

const COLUMNS = 3
const GAP = 2
const BADGE = vs(28)

type Props = {
  screenshots: LibraryAsset[]
  /** In the order in which they were picked. */
  pickedIds: string[]
  onToggle: (id: string) => void
}

export function ScreenshotGrid({ screenshots, pickedIds, onToggle }: Props) {
  const { soil } = useColors()
  // Three columns have two gaps between them: a content width of 364 gives (364 - 2 * 2) / 3 = 120
  // for each side.
  const side = (useContentWidth() - (COLUMNS - 1) * GAP) / COLUMNS
  // The list does not look into what `renderItem` closes over. Without `extraData` the tiles would
  // keep their old numbers when only the picks change.
  return (
    <FlatList
      data={screenshots}
      extraData={pickedIds}
      numColumns={COLUMNS}
      keyExtractor={({ id }) => id}
      columnWrapperStyle={styles.row}
      contentContainerStyle={styles.grid}
      renderItem={({ item: { id, uri }, index }) => {
        // An id that is not picked has index -1 and so place 0, which draws no badge. With picks
        // b, a the tile of a shows 2; once b is unpicked it shows 1.
        const place = pickedIds.indexOf(id) + 1
        return (
          <Pressable
            role="checkbox"
            aria-checked={place > 0}
            aria-label={`스크린샷 ${index + 1}`}
            onPress={() => onToggle(id)}
          >
            <Image
              source={{ uri }}
              resizeMethod="resize"
              style={{ width: side, height: side, backgroundColor: soil[100] }}
            />
            {place > 0 && (
              <View style={styles.picked}>
                <View style={styles.badge}>
                  <Text style={styles.place}>{place}</Text>
                </View>
              </View>
            )}
          </Pressable>
        )
      }}
    />
  )
}

const styles = StyleSheet.create({
  grid: { gap: GAP, paddingTop: vs(4), paddingBottom: STABLE_BOTTOM_INSET + 24 },
  row: { gap: GAP },
  picked: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    padding: vs(8),
    backgroundColor: 'rgba(0,0,0,0.35)',
  },
  badge: {
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  place: { fontSize: 15, fontWeight: 700, color: colors.soil[900] },
})

/*
 * Draws people as rows that are either ticked or added at a press, and the scrolling list that
 * holds them. Rows keep no state: the parent passes `picked` and changes it in `onPress`. The list
 * limits its own height by the window's, so that the title and the button of the sheet around it
 * stay in view.
 */
import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { BoldCheck, PlusIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { colors, isLight, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { recipientAvatar } from '@/services/people/avatars'

/**
 * The picture and the mark are made round by a radius of half their size, so width, height and
 * radius must follow the same constant.
 */
const PICTURE = vs(40)
const MARK = vs(26)
/** What a sheet needs for its title and its button. */
const AROUND_LIST = 320
/**
 * On a low window the list keeps this much height, even if the sheet then grows beyond its share.
 */
const LIST_HEIGHT_MIN = 140

type RowProps = {
  /**
   * Whatever `recipientAvatar` needs to find a picture, plus the name, so other kinds of people
   * than recipients can be listed too.
   */
  person: Parameters<typeof recipientAvatar>[0] & { name: string }
  /** Under the name. */
  note?: string
  /** Without it the row has a plus, and a press adds the person at once. */
  picked?: boolean
  onPress: () => void
}

/** Someone who can be ticked, or added. */
export function PersonRow({ person, note, picked, onPress }: RowProps) {
  const palette = useColors()
  const { soil, stone, white } = palette
  // Undefined and false differ here: false is a checkbox that is not ticked, undefined a button
  // with a plus. A caller with tickable rows must therefore pass false and not leave `picked` out.
  const adds = picked === undefined
  // A white check on the dark theme's grey would read as ticked.
  const unticked = isLight(palette) ? white : soil[200]
  return (
    <PressCard
      role={adds ? 'button' : 'checkbox'}
      aria-checked={picked}
      aria-label={note ? `${person.name}, ${note}` : person.name}
      onPress={onPress}
      style={[styles.row, { backgroundColor: soil[25] }]}
    >
      <RetryImage uri={recipientAvatar(person)} style={styles.picture} />
      <View style={styles.texts}>
        <MarqueeText fill={false} fadeColor={soil[25]} style={[styles.name, { color: soil[900] }]}>
          {person.name}
        </MarqueeText>
        {note && <Text style={[styles.note, { color: stone[500] }]}>{note}</Text>}
      </View>
      <View style={[styles.mark, { backgroundColor: picked ? SPARKLE_COLOR : soil[75] }]}>
        {adds ? (
          <PlusIcon size={vs(18)} color={soil[700]} />
        ) : (
          <BoldCheck size={vs(16)} color={picked ? colors.soil[900] : unticked} />
        )}
      </View>
    </PressCard>
  )
}

/**
 * `hasButton` changes nothing but the height: without a button below, no room is set aside for the
 * sheet's other parts.
 */
type ListProps = { emptyMessage: string; hasButton?: boolean; children: ReactNode }

/** The `PersonRow`s of a sheet, which scroll between its title and its button. */
export function PersonList({ emptyMessage, hasButton = true, children }: ListProps) {
  const { stone } = useColors()
  const { height } = useWindowSize()
  // An empty array counts as 0, but a null or false inside an array counts as a child. Rows that
  // are not wanted must be filtered out beforehand, or the message will not appear.
  if (Children.count(children) === 0) return <Text style={[styles.empty, { color: stone[500] }]}>{emptyMessage}</Text>
  // For a window 800 high with a button, the smaller of 560 and 680 - 320 = 360 is taken, so 360.
  // Without a button it is 560. At 500 high with a button, 105 would be left, and the minimum of
  // 140 applies.
  const maxHeight = Math.max(LIST_HEIGHT_MIN, Math.min(0.7 * height, 0.85 * height - (hasButton ? AROUND_LIST : 0)))
  return (
    <ShadowScrollView gap={0} style={{ maxHeight }} contentContainerStyle={styles.rows}>
      {children}
    </ShadowScrollView>
  )
}

const styles = StyleSheet.create({
  rows: { gap: vs(8), paddingTop: pv(4), paddingBottom: pv(20) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(12), padding: vs(12), borderRadius: radius.lg },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  texts: { flex: 1 },
  note: { fontSize: 13, lineHeight: 18 },
  name: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
  mark: { width: MARK, height: MARK, borderRadius: MARK / 2, alignItems: 'center', justifyContent: 'center' },
  empty: { paddingBottom: pv(28), fontSize: 14, lineHeight: 21, textAlign: 'center' },
})

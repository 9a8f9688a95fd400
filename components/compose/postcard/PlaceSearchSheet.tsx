/*
 * Lets the user settle the place of a postcard and reports it through `onPick`. There are three
 * sources: the suggestion from the photo, a search result, or the typed words themselves, which
 * carry no coordinates. `Search` holds the text and the last answer, and `Results` shows that
 * answer next to what is typed now. `PlaceSearchSheet` gives each opening a `Search` of its own,
 * so nothing is left over from the one before.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { PinIcon } from '@/components/postcard/PlacePill'
import type { Place } from '@/domain/postcard/place'
import { type PlaceSearch, placeService } from '@/services/places/place'

const NAME_MAX = 40
/**
 * Measured after trimming: a single letter between spaces counts as one and is too short.
 */
const QUERY_MIN = 2

/**
 * A failed search is an answer as well, with no places and `hasFailed` set, so that the list can
 * word it differently from a search that found nothing.
 */
type Answer = PlaceSearch & { hasFailed?: boolean }
type Picking = {
  /** The owner closes the sheet then. */
  onPick: (place: Place) => void
  /** Where the photo was taken. */
  suggestion?: Place | null
}

/**
 * The address is left out when it is empty or merely repeats the name. The `!!` turns an empty
 * string into false, so that no bare string is rendered outside a `Text`.
 */
function Row({ name, address, onPress }: { name: string; address?: string; onPress: () => void }) {
  const { soil, hairline } = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.row, { borderColor: hairline }]}>
      <Text numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
        {name}
      </Text>
      {!!address && address !== name && (
        <Text numberOfLines={1} style={[styles.small, { color: soil[600] }]}>
          {address}
        </Text>
      )}
    </PressCard>
  )
}

/**
 * `typed` is the text as it is now, not the one that was searched for. If the user types on, the
 * places found before stay, while the last row follows the typing; with an empty field that row
 * goes away. It is offered after a failed or fruitless search, too, so a place can still be named.
 */
function Results({ answer, typed, onPick }: { answer: Answer; typed: string; onPick: Picking['onPick'] }) {
  const quiet = { color: useColors().soil[600] }
  const { places, provider, hasFailed } = answer
  return (
    <ShadowScrollView gap={0} wrapStyle={styles.results}>
      {!places.length && (
        <Text role="status" style={[styles.small, styles.note, quiet]}>
          {hasFailed ? '검색이 잘 안 됐어요.' : '찾지 못했어요.'} 이름 그대로 정할 수도 있어요.
        </Text>
      )}
      {places.map(({ name, address, lat, lng, placeId }) => (
        <Row
          key={`${name} ${lat} ${lng}`}
          name={name}
          address={address}
          onPress={() => onPick({ place: name, lat, lng, ...(placeId && { placeId }) })}
        />
      ))}
      {typed !== '' && <Row name={`'${typed}' 그대로 정하기`} onPress={() => onPick({ place: typed })} />}
      {provider === 'google' && places.length > 0 && (
        <Text style={[styles.small, styles.note, styles.source, quiet]}>검색 결과 제공: Google</Text>
      )}
    </ShadowScrollView>
  )
}

/** Lives for one opening of the sheet, so that an answer that comes later finds nobody. */
function Search({ onPick, suggestion }: Picking) {
  const { soil } = useColors()
  const [text, setText] = useState('')
  const [answer, setAnswer] = useState<Answer | null>(null)
  const [isSearching, setSearching] = useState(false)
  const typed = text.trim()
  const isTooShort = typed.length < QUERY_MIN

  const search = async () => {
    // The keyboard's search key gets here even while the button is disabled, so both conditions
    // are checked again. That also keeps searches from overlapping: an older answer can't replace
    // a newer one.
    if (isTooShort || isSearching) return
    setSearching(true)
    // The failure is caught within the expression, so the line after it always runs and the button
    // doesn't stay busy. The previous answer remains on screen until this one arrives.
    setAnswer(await placeService.search(typed).catch(() => ({ provider: '', places: [], hasFailed: true })))
    setSearching(false)
  }
  return (
    <>
      <BottomSheetPrompt>어디에서 보내는 엽서인가요</BottomSheetPrompt>
      {suggestion && (
        <PressCard onPress={() => onPick(suggestion)} style={[styles.offer, { backgroundColor: soil[25] }]}>
          <PinIcon size={16} color={soil[800]} />
          <Text numberOfLines={1} style={[styles.offerText, { color: soil[800] }]}>
            사진이 찍힌 곳 · {suggestion.place}
          </Text>
        </PressCard>
      )}
      <BottomSheetInput
        aria-label="장소 이름"
        placeholder="장소 이름 (예: 성수연방, 속초 해변)"
        value={text}
        onChangeText={setText}
        onSubmitEditing={search}
        maxLength={NAME_MAX}
        enterKeyHint="search"
        autoFocus
        clearable
      />
      <BottomSheetButton onPress={search} disabled={isTooShort} loading={isSearching} loadingLabel="장소를 찾고 있어요">
        검색
      </BottomSheetButton>
      {answer && <Results answer={answer} typed={typed} onPick={onPick} />}
    </>
  )
}

/** Names the place of a postcard: by a search, as it was typed, or after its photo. */
export function PlaceSearchSheet({
  visible,
  onClose,
  ...picking
}: Picking & { visible: boolean; onClose: () => void }) {
  // It may open again before it has slid away.
  const [opening, setOpening] = useState({ visible, count: 0 })
  // Counts openings only: `Number(visible)` adds 1 on opening and 0 on closing. Starting closed at
  // 0, opening gives 1, closing keeps 1, opening again gives 2. So the content stays unchanged
  // while the sheet slides away, and the next opening starts empty. Setting state during render
  // avoids showing the old search first, and the comparison ends it after one more render.
  if (visible !== opening.visible) setOpening({ visible, count: opening.count + Number(visible) })
  // A new `key` makes React drop the old `Search` with its text, answer and running request, and
  // mount a new one.
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false}>
      <Search key={opening.count} {...picking} />
    </BottomSheet>
  )
}

/**
 * `results` has a greatest height, so a long list scrolls within the sheet instead of stretching
 * it. The least height of `row` keeps rows without an address as easy to press as the others.
 */
const styles = StyleSheet.create({
  offer: {
    alignSelf: 'center',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(8),
    minHeight: vs(44),
    marginBottom: pv(16),
    paddingHorizontal: vs(18),
    borderRadius: radius.full,
  },
  offerText: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: 600 },
  results: { maxHeight: vs(240), marginTop: pv(12) },
  row: { justifyContent: 'center', minHeight: vs(56), padding: vs(8), borderBottomWidth: 1 },
  name: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
  small: { fontSize: 14, lineHeight: 20 },
  note: { padding: vs(8) },
  source: { textAlign: 'right' },
})

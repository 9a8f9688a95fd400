/*
 * Draws the front of the postcard draft: two pick buttons while it has no picture, otherwise the
 * picture with its place pill, tools and filter chips. The picture is read from the message store,
 * while the place and the filter come in with the postcard prop. The place hook's result goes to
 * the pill, the picker and the search sheet, so a place chosen by any of these ways ends in one
 * state. Route parameters can start the camera, the album or the question for the place once,
 * after the screen has settled.
 */
import { useLocalSearchParams } from 'expo-router'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { POSTCARD_PILL_BG } from '@/components/kit/buttons/FlipButton'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { hs, pv, vs } from '@/components/kit/scale'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { Spinner } from '@/components/kit/states/Spinner'
import { CARD_SHADOW, radius, spacing, useColors } from '@/components/kit/theme'
import { PinIcon, PLACE_PILL, PlacePill } from '@/components/postcard/PlacePill'
import { PostcardFilterChips } from '@/components/postcard/PostcardFilterChips'
import { PostcardMedia } from '@/components/postcard/PostcardMedia'
import { PostcardPinchMedia } from '@/components/postcard/PostcardPinchMedia'
import { PostcardSoundButton } from '@/components/postcard/PostcardSoundButton'
import { openPlaceInMaps } from '@/components/postcard/placeMap'
import { useWindowSize } from '@/device/drawing/windowSize'
import { tapHaptic } from '@/device/system/haptics'
import { filtered, picturesOf, rangeOf } from '@/domain/postcard/postcardDraft'
import type { PostcardSpec } from '@/domain/records/letters/postcard'
import { useMessageStore } from '@/stores/letters/message'
import { setVideoRange } from '@/stores/letters/videoRange'
import { CameraLineIcon, GalleryLineIcon } from './lineIcons'
import { PlaceSearchSheet } from './PlaceSearchSheet'
import { PostcardPickButtons } from './PostcardPickButtons'
import { useFrontPicker } from './useFrontPicker'
import { type PostcardPlace, usePostcardPlace } from './usePostcardPlace'

const FIRST_STEP_MS = 900
const WHITE = '#FFFFFF'
const TOOL = 40
const TOOL_ICON = 18

/** Does once what the starter of the postcard has asked for, when the screen has come to rest and no sheet is up. */
function useFirstStep(step: () => void) {
  // Kept as state so that the effect runs again and stops at its first check; sheets that open and
  // close later do not start the step a second time.
  const [isDone, setDone] = useState(false)
  const hasRoom = useSheetRoom()
  // The step is a new closure in each drawing. As an effect event it is called in its latest form
  // when the timer fires, and the wait is not restarted by each drawing.
  const take = useEffectEvent(() => {
    // Set even when the step finds nothing to do, so the route parameters count for the first rest
    // alone.
    setDone(true)
    step()
  })
  useEffect(() => {
    // A sheet that opens during the wait changes hasRoom, and the cleanup drops the timer. The
    // full 900 ms begin anew once that sheet has gone.
    if (isDone || !hasRoom) return
    const timer = setTimeout(take, FIRST_STEP_MS)
    return () => clearTimeout(timer)
  }, [isDone, hasRoom])
}

/**
 * The slop of 3 makes a 40 point circle answer over 46 points. With the gap of 6 between the
 * tools, neighbouring touch areas meet without overlapping.
 */
const Tool = ({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) => (
  <PressCard aria-label={label} hitSlop={3} onPress={onPress} style={styles.tool}>
    {children}
  </PressCard>
)

/**
 * The pill's press depends on the place: a named one opens the map, an empty one asks for a name.
 * Once a place is set, changing it is left to the pin tool on the picture.
 */
function PlaceOnFront({ postcard, place }: { postcard: PostcardSpec; place: PostcardPlace }) {
  if (postcard.place) {
    const label = `${postcard.place} 지도에서 보기`
    return (
      <PlacePill text={postcard.place} label={label} onPress={() => openPlaceInMaps(postcard)} style={styles.pill} />
    )
  }
  // While the position is being found, the text and the icon change, but the spoken label and the
  // press stay the same, so the writer need not wait to name a place.
  return (
    <PlacePill
      text={place.isLocating ? '위치를 찾고 있어요' : '장소 정하기'}
      label="장소 정하기"
      icon={place.isLocating ? <Spinner size={PLACE_PILL.iconSize} color={WHITE} /> : undefined}
      onPress={place.ask}
      style={styles.pill}
    />
  )
}

/** The same function for every drawing of the desk, so that only two of the many chips are drawn anew. */
function chooseFilter(id: string) {
  // Read at the moment of the press, so the filter is laid on the newest postcard and not on one
  // remembered from an earlier drawing.
  const { draft, setDraft } = useMessageStore.getState()
  tapHaptic()
  if (draft.postcard) setDraft({ postcard: filtered(draft.postcard, id) })
}

/** The front of the postcard being written: its photo or video, its place and its filter. */
export function PostcardDesk({ postcard }: { postcard: PostcardSpec }) {
  const { pcStart, pcPlace } = useLocalSearchParams<{ pcStart?: string; pcPlace?: string }>()
  const { card, soil } = useColors()
  // On a tablet held sideways, the filters and the text stay in sight.
  const maxWidth = 0.52 * useWindowSize().height
  // The first picture of the draft is the front; undefined means that none has been chosen, and
  // the pick buttons are shown.
  const front = useMessageStore(store => picturesOf(store.draft)[0])
  const place = usePostcardPlace()
  const { openCamera, openAlbum, isAlbumBusy, windows } = useFrontPicker(front, place)
  const hasRoom = useSheetRoom()
  const isVideo = front?.type === 'video'
  // Shared by the pinch view and the media inside it, so that both show the same picture with the
  // same filter. The fallback address is not drawn, since both uses stand behind the check for a
  // front.
  const picture = { uri: front?.url ?? '', video: isVideo, filter: postcard.filter }

  // Keeps the stored stretch in step with the front, also for a video that came with a restored
  // draft and was not trimmed on this screen.
  useEffect(() => {
    if (front?.type === 'video') setVideoRange(front.url, rangeOf(front))
  }, [front])
  // The first match wins, and a start that is already met falls through. With pcStart 'camera' and
  // pcPlace '1', a draft that has a picture but no place is asked for the place.
  useFirstStep(() => {
    if (pcStart === 'camera' && !front) openCamera()
    else if (pcStart === 'album' && !front) openAlbum()
    else if (pcPlace === '1' && !postcard.place) place.ask()
  })

  // The key gives each picture a fresh pinch view, so nothing held for the last one carries over.
  // The windows and the search sheet stand outside the branch and stay mounted while the first
  // picture arrives.
  return (
    <View style={styles.desk}>
      {front ? (
        <>
          <View style={[styles.front, { maxWidth, backgroundColor: soil[100] }]}>
            <PostcardPinchMedia key={front.url} {...picture} radius={radius.xl}>
              {/* Beneath a window nothing plays: its sound would go into a new recording. */}
              <PostcardMedia {...picture} mode={hasRoom ? 'auto' : 'poster'} badge={0} />
            </PostcardPinchMedia>
            <PlaceOnFront postcard={postcard} place={place} />
            <View style={styles.tools}>
              <Tool label="카메라로 다시 찍기" onPress={openCamera}>
                <CameraLineIcon size={TOOL_ICON} color={WHITE} />
              </Tool>
              <Tool label="사진첩에서 다시 고르기" onPress={openAlbum}>
                {isAlbumBusy ? (
                  <Spinner size={TOOL_ICON} color={WHITE} />
                ) : (
                  <GalleryLineIcon size={TOOL_ICON + 2} color={WHITE} />
                )}
              </Tool>
              {postcard.place !== '' && (
                <Tool label="장소 바꾸기" onPress={place.ask}>
                  <PinIcon size={TOOL_ICON + 2} />
                </Tool>
              )}
            </View>
            {isVideo && <PostcardSoundButton uri={front.url} />}
          </View>
          <PostcardFilterChips
            uri={front.url}
            video={isVideo}
            value={postcard.filter ?? 'none'}
            onChange={chooseFilter}
          />
        </>
      ) : (
        <View style={[styles.blank, { backgroundColor: card }]}>
          <PostcardPickButtons onCamera={openCamera} onAlbum={openAlbum} albumBusy={isAlbumBusy} />
        </View>
      )}
      {windows}
      <PlaceSearchSheet {...place.sheet} />
    </View>
  )
}

/**
 * The front is a square, so the maxWidth set by the desk also limits its height: a window 820 high
 * allows at most about 426 points. The pill and the tools are placed inside it and are cut by its
 * rounded edge.
 */
const styles = StyleSheet.create({
  desk: { gap: pv(12), marginHorizontal: spacing.lg, marginTop: pv(12) },
  blank: { paddingVertical: pv(56), borderRadius: radius.xl, ...CARD_SHADOW },
  front: { alignSelf: 'center', width: '100%', aspectRatio: 1, borderRadius: radius.xl, overflow: 'hidden' },
  pill: { position: 'absolute', left: hs(10), top: vs(10), maxWidth: '90%' },
  tools: { position: 'absolute', left: hs(10), bottom: vs(10), flexDirection: 'row', gap: 6 },
  tool: {
    width: TOOL,
    height: TOOL,
    borderRadius: TOOL / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: POSTCARD_PILL_BG,
  },
})

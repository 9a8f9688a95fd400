/*
 * Shows a small pill with two buttons over the page: the icon switches the background music on or
 * off, the label moves on to the next track. Whether music is on lives in a shared store, while
 * the place in the track list belongs to this pill alone. Both together decide what
 * useReadingSound is given.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { MusicNoteIcon, MuteIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { BGM_TRACKS, type BgmId } from '@/data/music/bgmTracks'
import { API_BASE_URL } from '@/services/baseUrl'
import { ENDPOINTS } from '@/services/endpoints'
import { useReadingMusicStore } from '@/stores/letters/readingMusic'
import { useReadingSound } from './ReadingBgm'

const TRACK_VOLUME = 0.28

const bgmUrl = (id: BgmId) => `${API_BASE_URL}${ENDPOINTS.bgm}/${id}.mp3`

export function pickBgmId({ self = false, service = false } = {}): BgmId {
  // self goes before service: with both set the answer is 'hopeful', with neither 'warm'.
  if (self) return 'hopeful'
  return service ? 'calm' : 'warm'
}

/** Plays a background track, and lets the reader change it or switch it off for good. */
export function BgmPill({ initialTrack, top }: { initialTrack: BgmId; top: number }) {
  const { card, hairline, soil, stone } = useColors()
  const [place, setPlace] = useState(BGM_TRACKS.findIndex(({ id }) => id === initialTrack))
  const { isOn, hydrated, turn } = useReadingMusicStore()
  // The place only grows, and the remainder brings it back into the list. An unknown initial track
  // gives -1, which finds nothing and falls back to the first.
  const track = BGM_TRACKS[place % BGM_TRACKS.length] ?? BGM_TRACKS[0]
  // Stays paused until the store is hydrated, so that music doesn't start before the reader's
  // choice is known.
  const sound = useReadingSound(bgmUrl(track.id), { volume: TRACK_VOLUME, paused: !isOn || !hydrated })

  const toggle = () => {
    turn(!isOn)
    // isOn is still the value from before the press, so this runs when music is being switched on.
    if (!isOn) sound?.play()
  }
  const nextTrack = () => {
    setPlace(place + 1)
    // Asking for another track while the music is off also switches it on.
    if (!isOn) toggle()
  }
  const color = isOn ? soil[900] : stone[500]
  const Icon = isOn ? MusicNoteIcon : MuteIcon
  return (
    <View style={[styles.pill, { top, backgroundColor: card, borderColor: hairline }]}>
      <TapScale aria-label={isOn ? '음악 끄기' : '음악 켜기'} hitSlop={6} onPress={toggle} style={styles.round}>
        <Icon size={vs(16)} color={color} />
      </TapScale>
      <TapScale accessibilityHint="다음 음악으로 바꿔요" hitSlop={6} onPress={nextTrack}>
        <Text style={[styles.label, { color }]}>{isOn ? `${track.label} 음악` : '음악 꺼짐'}</Text>
      </TapScale>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    right: vs(16),
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: vs(14),
    borderWidth: 1,
    borderRadius: radius.full,
  },
  round: { width: vs(36), height: vs(36), alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 13, lineHeight: 24, fontWeight: 600 },
})

/*
 * Draws the foot of the player: download, play and a live wave in a row, with the scrub bar above
 * them or, in a low window, among them. Playback is only steered here, through the toggle in the
 * reading audio store that the rest of the music screens share. The download is handed to
 * openOutside and doesn't touch playback.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { DownloadIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { radius } from '@/components/kit/theme'
import { LiveWave } from '@/components/voice/LiveWave'
import { useWindowSize } from '@/device/drawing/windowSize'
import { openOutside } from '@/device/sharing/browser'
import { useReadingAudioStore } from '@/stores/letters/readingAudio'
import { showTryLater } from '@/stores/notices/failure'
import { Gradient } from './MusicBackdrop'
import { PlaySign, usePlayAction, useWaveMode } from './playback'
import { ScrubBar } from './ScrubBar'

/**
 * Not scaled, unlike the play button. The download button and the wave both take this width, so
 * the play button stands in the middle when the bar is above.
 */
const SMALL = 46
const PLAY = vs(76)
const GAP = vs(14)
/** In a lower window the bar stands between the buttons, so that more of the page shows. */
const LOW = 520
const NIGHT = '#07080C'

function DownloadButton({ url }: { url: string }) {
  const [downloading, setDownloading] = useState(false)
  const download = async () => {
    // Disables the button until openOutside has answered, so a second press can't start another
    // download meanwhile.
    setDownloading(true)
    // A falsy answer means that the address didn't open, and the user is told to try later.
    if (!(await openOutside(url))) showTryLater('내려받지 못했어요')
    setDownloading(false)
  }
  return (
    <TapScale aria-label="내려받기" disabled={downloading} onPress={download} style={[styles.disc, styles.small]}>
      {downloading ? <Spinner color="#FFFFFF" /> : <DownloadIcon size={22} color="#FFFFFF" />}
    </TapScale>
  )
}

/** The foot of the full player, under which the page sinks into the dark. */
export function PlayerControls({ songUrl, width }: { songUrl: string; width: number }) {
  const { bottom } = useSafeAreaInsets()
  // A height of exactly 520 isn't low yet.
  const isLow = useWindowSize().height < LOW
  // May be missing from the store; a press then does nothing.
  const toggle = useReadingAudioStore(store => store.toggle)
  // As long as no song is loaded, the wave is told that it is loading.
  const waveMode = useWaveMode(!useReadingAudioStore(store => store.loaded))
  const action = usePlayAction()
  // The lower foot leaves out the height of the scrub bar's own row. In a low window the bar gets
  // what the other three items and the three gaps leave: with scales of 1 and a width of 360, that
  // is 360 - 76 - 92 - 42 = 150.
  return (
    <View style={[styles.foot, { height: bottom + pv(isLow ? 130 : 240) }]}>
      <Gradient
        stops={[
          [0, NIGHT, 0],
          [isLow ? 0.25 : 0.55, NIGHT, 0.82],
          [1, NIGHT, 0.95],
        ]}
      />
      {!isLow && <ScrubBar width={width} />}
      <View style={[styles.buttons, { width, marginBottom: bottom + pv(18) }]}>
        <DownloadButton url={songUrl} />
        <TapScale aria-label={action} onPress={() => toggle?.()} style={[styles.disc, styles.play]}>
          <PlaySign size={vs(34)} color="#FFFFFF" />
        </TapScale>
        {isLow && <ScrubBar width={width - PLAY - 2 * SMALL - 3 * GAP} />}
        <View style={styles.wave}>
          <LiveWave size={SMALL} heightScale={2} bars={7} minScale={0.132} mode={waveMode} />
        </View>
      </View>
    </View>
  )
}

/**
 * The foot covers the lower part of the page, so box-none lets touches between the buttons through
 * to scroll it.
 */
const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: pv(6) },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  small: { width: SMALL, height: SMALL },
  play: { width: PLAY, height: PLAY },
  wave: { width: SMALL, alignItems: 'flex-end' },
})

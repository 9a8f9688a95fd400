/*
 * Lets a stretch of a video be chosen, with a looping preview above and the strip below. The state
 * holds what was last dragged; in each drawing it is fitted to the clip's length, and that one
 * fitted range feeds the preview, the text, the strip and the done button. The inner part is
 * mounted only while the window is visible and is keyed by the video, so each opening starts from
 * the first seconds again.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { useWindowSize } from '@/device/drawing/windowSize'
import { useRangeLoop } from '@/device/media/rangeLoop'
import { videoSeconds } from '@/device/media/video'
import { CroppedVideo } from '@/device/media/videoPlayer'
import { fitRange } from '@/domain/postcard/trim'
import { POSTCARD_VIDEO_SEC, type VideoRange } from '@/domain/postcard/videoRange'
import { TrimStrip } from './TrimStrip'

type Props = {
  uri: string
  /** The clip's length in seconds, as far as the caller knows it. */
  duration: number
  onCancel: () => void
  /**
   * Both in seconds, and the second is a length, not an end: a stretch from 4 to 12 is given as 4
   * and 8.
   */
  onDone: (start: number, len: number) => void
}

/** The file knows better than a clock that ran beside the recording. */
function useClipSeconds(uri: string, told: number) {
  // Zero stands for not read yet.
  const [read, setRead] = useState(0)
  useEffect(() => {
    // A failed read needs no answer of its own: the state stays at 0 and the caller's length
    // remains in use.
    videoSeconds(uri).then(setRead, () => {})
  }, [uri])
  // Zero, NaN and infinity are turned away as well, since the strip divides by this length and
  // places its grips with it.
  return read > 0 && Number.isFinite(read) ? read : told
}

function Preview({ uri, range, side }: { uri: string; range: VideoRange; side: number }) {
  // The loop hook gets the range in each drawing, so a drag reaches the preview with no further
  // call here; play is asked for at the start and when the player is another one.
  const player = useRangeLoop(uri, range, true)
  useEffect(() => player.play(), [player])
  return (
    <View aria-hidden style={[styles.preview, { width: side, height: side }]}>
      <CroppedVideo player={player} />
    </View>
  )
}

const seconds = (value: number) => `${value.toFixed(1)}초`

function Trim({ uri, duration, onCancel, onDone }: Props) {
  const { width, height } = useWindowSize()
  const insets = useSafeAreaInsets()
  const clipSec = useClipSeconds(uri, duration)
  // Starts at the full allowed length, even for a clip that may be shorter; fitting is left to the
  // next line.
  const [dragged, setDragged] = useState({ start: 0, len: POSTCARD_VIDEO_SEC })
  // Fitted while drawing and not stored, so when the file's own length replaces the told one, the
  // range follows without another state change.
  const range = fitRange(dragged, clipSec)
  const { start, len } = range
  // The preview is the largest square that fits: in a window of 390 by 844 the sides offered are
  // 358, 388 and 480, and 358 is taken. The strip gets the width less 64 for its frames and adds
  // two handles of 16, so it comes to the same 358.
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom + 8 }]}>
      <View style={styles.head}>
        <Pressable role="button" hitSlop={10} onPress={onCancel}>
          <Text style={styles.cancel}>취소</Text>
        </Pressable>
        <PressCard hitSlop={10} onPress={() => onDone(start, len)}>
          <Text style={styles.done}>완료</Text>
        </PressCard>
      </View>
      <View style={styles.stage}>
        <Preview uri={uri} range={range} side={Math.floor(Math.min(width - 32, height * 0.46, 480))} />
      </View>
      <View style={styles.foot}>
        <Text style={styles.range}>
          {`${seconds(start)} ~ ${seconds(start + len)}  ·  ${seconds(len)} 선택  ·  전체 ${seconds(clipSec)}`}
        </Text>
        <TrimStrip uri={uri} width={width - 64} range={range} clipSec={clipSec} onChange={setDragged} />
        <Text style={styles.hint}>
          가운데를 끌면 구간이 옮겨지고, 양 끝을 끌면 더 짧게 줄일 수 있어요(최대 {POSTCARD_VIDEO_SEC}초)
        </Text>
      </View>
    </View>
  )
}

/** Lets the writer choose which stretch of a long video becomes the postcard. */
export const VideoTrimModal = ({ visible, ...trim }: Props & { visible: boolean }) => (
  <AppModal
    aria-label="영상 구간 고르기"
    visible={visible}
    transparent
    animationType="slide"
    statusBarTranslucent
    navigationBarTranslucent
    onRequestClose={trim.onCancel}
  >
    <View style={styles.window}>{visible && <Trim key={trim.uri} {...trim} />}</View>
  </AppModal>
)

/**
 * Digits of equal width keep the line of times from trembling during a drag.
 */
const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: '#111111' },
  screen: { flex: 1 },
  head: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 18,
  },
  cancel: { fontSize: 16, lineHeight: 24, color: '#C9CDD2' },
  done: { fontSize: 16, lineHeight: 24, fontWeight: 600, color: '#FFFFFF' },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  preview: { overflow: 'hidden', backgroundColor: '#000000', pointerEvents: 'none' },
  foot: { alignItems: 'center', gap: 14, paddingBottom: 20 },
  range: { fontSize: 15, lineHeight: 21, fontWeight: 600, fontVariant: ['tabular-nums'], color: '#FFFFFF' },
  hint: { paddingHorizontal: 24, fontSize: 13, lineHeight: 19, textAlign: 'center', color: '#9AA0A6' },
})

/*
 * Shows a clip as ten frames and lets three grips change the chosen stretch. The strip keeps no
 * range of its own: a drag, a key or a screen reader action becomes a number of seconds, dragRange
 * makes the new range from it, and onChange hands that up. The grips then move because the range
 * comes back as a prop. The frames load apart from this, so the stretch can be changed before they
 * are there.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Image, type Insets, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { stepActions } from '@/device/input/touch/stepActions'
import { videoFrame } from '@/device/media/video'
import { selectionHaptic } from '@/device/system/haptics'
import { dragRange, type TrimGrip } from '@/domain/postcard/trim'
import type { VideoRange } from '@/domain/postcard/videoRange'

const CELLS = Array.from({ length: 10 }, (_, cell) => cell)
const FRAME_QUALITY = 0.4
const KEY_STEP_SEC = 0.5
const HANDLE_WIDTH = 16

/** A frame from the middle of each tenth of the clip, as they come. */
function useFrames(uri: string, clipSec: number) {
  // Kept by cell number, so a frame that could not be read leaves a gap that shows the dark
  // background and does not shift the others.
  const [frames, setFrames] = useState<Record<number, string>>({})
  useEffect(() => {
    // A clip without a known length asks for no frames. The flag is looked at before each cell, so
    // after the cleanup at most the frame already under way is finished.
    let isShown = clipSec > 0
    const fill = async () => {
      for (const cell of CELLS) {
        if (!isShown) return
        // For 10 seconds the frames come from 0.5, 1.5 and so on up to 9.5. The cap keeps clips
        // under 3 seconds away from their very end: at 2 seconds, the last cell takes 1.85 instead
        // of 1.9.
        const atSec = Math.min(Math.max(0, clipSec - 0.15), ((cell + 0.5) / CELLS.length) * clipSec)
        // Awaited, so that one frame is read at a time. A failure is handled here and the loop
        // goes on to the next cell.
        await videoFrame(uri, Math.round(atSec * 1000), FRAME_QUALITY).then(
          frame => setFrames(known => ({ ...known, [cell]: frame })),
          error => console.warn('[VideoTrimModal] 썸네일 실패:', error?.message),
        )
      }
    }
    fill()
    return () => {
      isShown = false
    }
  }, [uri, clipSec])
  return frames
}

type Trimming = { range: VideoRange; clipSec: number; onChange: (range: VideoRange) => void }
type GripProps = Trimming & {
  grip: TrimGrip
  label: string
  pointsPerSec: number
  hitSlop?: Insets
  style: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Moves its part of the stretch by a finger, the arrow keys or a screen reader. */
function Grip({ grip, label, range, clipSec, pointsPerSec, onChange, ...look }: GripProps) {
  // Where the finger came down, and the range at that moment. Moves are measured from here and not
  // from the last range, so a finger that went past a limit and returns finds the grip beneath it
  // again.
  const held = useRef({ x: 0, range })
  // Unlike a drag, a step starts from the current range, so repeated steps add up by half a second
  // each.
  const step = (direction: number) => onChange(dragRange(range, grip, direction * KEY_STEP_SEC, clipSec))
  const view = useArrowKeys(right => step(right))
  // The body has no single point of its own and reports the start of the stretch.
  const atSec = grip === 'end' ? range.start + range.len : range.start
  // The grip claims the touch at once and refuses to give it up, so a parent that wants the
  // gesture cannot break off a drag.
  return (
    <View
      ref={view}
      {...look}
      accessible
      tabIndex={0}
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={Math.ceil(clipSec)}
      aria-valuenow={Math.round(atSec)}
      aria-valuetext={`${atSec.toFixed(1)}초`}
      {...stepActions(step)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent: { pageX } }) => {
        // The position on the page is used because the grip itself moves under the finger. At 10
        // points per second, going from 100 to 150 means 5 seconds more than at the touch down,
        // however many moves lie between.
        held.current = { x: pageX, range }
      }}
      onResponderMove={({ nativeEvent: { pageX } }) =>
        onChange(dragRange(held.current.range, grip, (pageX - held.current.x) / pointsPerSec, clipSec))
      }
      onResponderRelease={selectionHaptic}
    />
  )
}

/** The whole clip as a row of frames, `width` wide, with the chosen stretch between two handles. */
export function TrimStrip({ uri, width, ...trimming }: Trimming & { uri: string; width: number }) {
  const { range, clipSec } = trimming
  const frames = useFrames(uri, clipSec)
  // The floor of 0.1 avoids a division by zero while the length is unknown. A width of 300 for 30
  // seconds gives 10 points per second.
  const pointsPerSec = width / Math.max(clipSec, 0.1)
  const before = range.start * pointsPerSec
  // A very short stretch still gets 4 points. The right shade and the end handle are placed by
  // this width too, so they stay joined to the window.
  const chosen = Math.max(4, range.len * pointsPerSec)
  const gripping = { ...trimming, pointsPerSec }
  // The frames are inset by one handle width, so the handles stand outside the stretch. With 50
  // points before and 100 chosen, the start handle covers 50 to 66, the window 66 to 166 and the
  // end handle 166 to 182. The handles come after the body and win where touch areas overlap;
  // their slop reaches further outward than inward, to leave the body room.
  return (
    <View style={[styles.box, { width: width + 2 * HANDLE_WIDTH }]}>
      <View aria-hidden style={styles.strip}>
        {CELLS.map(cell => (
          <View key={cell} style={styles.cell}>
            {frames[cell] && <Image source={{ uri: frames[cell] }} style={styles.cell} />}
          </View>
        ))}
        <View style={[styles.leftOut, { left: 0, width: before }]} />
        <View style={[styles.leftOut, { left: before + chosen, right: 0 }]} />
      </View>
      <Grip
        {...gripping}
        grip="body"
        label="구간 옮기기"
        style={[styles.window, { left: HANDLE_WIDTH + before, width: chosen }]}
      />
      <Grip
        {...gripping}
        grip="start"
        label="구간 시작"
        hitSlop={{ left: 14, right: 6, top: 10, bottom: 10 }}
        style={[styles.handle, styles.startHandle, { left: before }]}
      >
        <View style={styles.bar} />
      </Grip>
      <Grip
        {...gripping}
        grip="end"
        label="구간 끝"
        hitSlop={{ left: 6, right: 14, top: 10, bottom: 10 }}
        style={[styles.handle, styles.endHandle, { left: HANDLE_WIDTH + before + chosen }]}
      >
        <View style={styles.bar} />
      </Grip>
    </View>
  )
}

/**
 * From 4 to 64, this covers the frames, which lie from 6 to 62, with 2 points to spare above and
 * below.
 */
const overStrip = { position: 'absolute', top: 4, height: 60 } as const
const styles = StyleSheet.create({
  box: { height: 68 },
  strip: {
    flexDirection: 'row',
    height: 56,
    marginTop: 6,
    marginHorizontal: HANDLE_WIDTH,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: '#2A2D31',
  },
  cell: { flex: 1 },
  leftOut: { position: 'absolute', top: 0, bottom: 0, backgroundColor: 'rgba(0,0,0,0.62)' },
  window: { ...overStrip, borderTopWidth: 3, borderBottomWidth: 3, borderColor: '#FFFFFF' },
  handle: {
    ...overStrip,
    width: HANDLE_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  startHandle: { borderTopLeftRadius: 8, borderBottomLeftRadius: 8 },
  endHandle: { borderTopRightRadius: 8, borderBottomRightRadius: 8 },
  bar: { width: 3, height: 20, borderRadius: 2, backgroundColor: '#8A8F95' },
})

/*
 * Fills the window with a finished narration video, or with a notice when there is none.
 * `NarrationVideo` puts one of the two into its modal. Neither knows whether it is open: they only
 * call `onClose`, and the owner of that state takes them away.
 */
import { type ComponentProps, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { FullScreenVideo } from '@/components/media/viewer/FullScreenVideo'
import { SaveButton } from '@/components/media/viewer/SaveButton'
import { CONTROLS_TOP } from '@/components/media/viewer/VideoPage'
import { OVER_PICTURES, ViewerClose } from '@/components/media/viewer/ViewerControls'

/** A finished narration video that fills the window, over and over. */
export function NarrationPlayer({ uri, onClose }: { uri: string; onClose: () => void }) {
  // The save button is lifted by this inset, to stay clear of the system's bar at the bottom edge.
  const { bottom } = useSafeAreaInsets()
  // Starts as true, so the spinner turns until the video first reports that it is no longer
  // stalled.
  const [isStalled, setStalled] = useState(true)
  return (
    <FullScreenVideo uri={uri} repeats onStall={setStalled} closeBelow={50} onClose={onClose}>
      {isStalled && (
        <View style={[styles.middle, styles.untouchable]}>
          <View style={styles.disc}>
            <Spinner size={32} color="#FFFFFF" />
          </View>
        </View>
      )}
      <View style={[styles.save, { bottom: bottom + CONTROLS_TOP }]}>
        <SaveButton url={uri} kind="video" />
      </View>
    </FullScreenVideo>
  )
}

type NoticeProps = {
  /**
   * Taken from the icon's own props, so a name it doesn't know fails the type check.
   */
  icon: ComponentProps<typeof FontIcon>['name']
  message: string
  link: string
  /** After `onClose`. */
  onLink: () => void
  onClose: () => void
}

/** Stands in the player's place: why there is no video, and what can be done about it. */
export function PlayerNotice({ icon, message, link, onLink, onClose }: NoticeProps) {
  // Closes first, because the link may lead to a sheet or page of its own, as the retry in
  // `NarrationVideo` does, and that should not open behind the notice.
  const follow = () => {
    onClose()
    onLink()
  }
  // A press anywhere on the background closes the notice. It is kept out of the focus order and
  // isn't one single element to a screen reader, so the link and the close button within can be
  // reached.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={[styles.middle, styles.notice]}>
      <FontIcon name={icon} size={44} color="rgba(255,255,255,0.6)" />
      <FadeUpText style={styles.message}>{message}</FadeUpText>
      <TapScale hitSlop={12} onPress={follow}>
        <Text style={styles.link}>{link}</Text>
      </TapScale>
      <ViewerClose below={10} onPress={onClose} />
    </Pressable>
  )
}

/**
 * `untouchable` lets touches pass through the spinner's layer, which covers the whole video, to
 * the controls beneath it.
 */
const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
  disc: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: OVER_PICTURES,
  },
  save: { position: 'absolute', left: 20 },
  notice: { gap: vs(16), paddingHorizontal: vs(24), backgroundColor: '#000000' },
  message: { fontSize: 18, lineHeight: 26, fontWeight: 600, color: '#FFFFFF', textAlign: 'center' },
  link: { fontSize: 15, lineHeight: 24, color: 'rgba(255,255,255,0.8)', textDecorationLine: 'underline' },
})

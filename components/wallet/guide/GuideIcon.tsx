/*
 * Maps each kind of guide card to its drawing and draws it so that its visible top, not the edge
 * of its canvas, lines up with the card's title. The margins are worked out once, when the module
 * loads, and the component just looks them up by kind. The keys of the map also form the GuideKind
 * type, so a card can't name a kind that has no drawing.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { vs } from '@/components/kit/scale'

/**
 * Drawing heights are measured on this canvas, while SIZE is the side at which the whole canvas is
 * shown. Their ratio turns the one into the other.
 */
const CANVAS = 104
const SIZE = 42

/** Each drawing is centred on its canvas. What is empty above it is taken off, so that all begin level with the title. */
function icon(source: ImageSourcePropType, drawingHeight: number, nudge = 0) {
  // Half of the spare height lies above the drawing, scaled down to the shown size. For a height
  // of 80: (104 - 80) / 2 = 12, then 12 / 104 * 42 is about 4.8.
  const emptyAbove = ((CANVAS - drawingHeight) / 2 / CANVAS) * SIZE
  // Where vs(6) comes to 6, that drawing gets 6 + 4 - 4.8, about 5.2. The clamp comes before the
  // nudge, so a drawing with much empty space stops at 0, but a nudge can still lift one above
  // that.
  return { source, marginTop: Math.max(0, vs(6) + 4 - emptyAbove) - nudge }
}

/**
 * The second argument is the drawing's height within the canvas and the third an extra lift. A
 * replaced picture needs its height measured again, or it will stand too high or too low.
 */
const GUIDE_ICONS = {
  signupBonus: icon(require('@/assets/images/icons/point/point-icon-signup-bonus.png'), 93.9, 6),
  addRecipient: icon(require('@/assets/images/icons/point/point-icon-add-recipient.png'), 88.9),
  letterStart: icon(require('@/assets/images/icons/point/point-icon-letter-start.png'), 65.8),
  photoFirst: icon(require('@/assets/images/icons/point/point-icon-photo-first.png'), 80),
  voiceFirst: icon(require('@/assets/images/icons/point/point-icon-voice-first.png'), 80),
  signatureFirst: icon(require('@/assets/images/icons/point/point-icon-signature-first.png'), 85),
  dailyMemo: icon(require('@/assets/images/icons/point/point-icon-daily-memo.png'), 80),
  games: icon(require('@/assets/images/icons/point/point-icon-games.png'), 65.9),
  alive: icon(require('@/assets/images/icons/point/point-icon-alive.png'), 71),
  wordsFirst: icon(require('@/assets/images/icons/point/point-icon-words-first.png'), 88),
  send: icon(require('@/assets/images/icons/point/point-icon-send.png'), 96.1),
  sendLater: icon(require('@/assets/images/icons/point/point-icon-send-later.png'), 93.8),
  schedule: icon(require('@/assets/images/icons/point/point-icon-schedule.png'), 94.9, 2),
  narration: icon(require('@/assets/images/icons/point/point-icon-narration.png'), 86.9),
  musicLetter: icon(require('@/assets/images/icons/point/point-icon-music-letter.png'), 83.4),
  photoGen: icon(require('@/assets/images/icons/point/point-icon-photo-gen.png'), 80),
}

export type GuideKind = keyof typeof GUIDE_ICONS

export function GuideIcon({ kind }: { kind: GuideKind }) {
  const { source, marginTop } = GUIDE_ICONS[kind]
  return (
    <View style={styles.box}>
      <ThemedImage source={source} style={[styles.image, { marginTop }]} />
    </View>
  )
}

/**
 * The box is larger than the image and centres it across only, so the vertical place is left to
 * marginTop.
 */
const styles = StyleSheet.create({
  box: { width: 56, height: 56, alignItems: 'center' },
  image: { width: SIZE, height: SIZE, resizeMode: 'contain' },
})

/*
 * Draws the agent's links, either in a row of their own or within the running text. An inline link
 * is the same `TextLink`, laid absolutely over the room that the text left blank for it. Both
 * parts scale the icon with the effective font scale, so the width added to the box fits the icon
 * that is drawn.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { YelmIcon } from '@/components/agent/YelmIcon'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { useVeluColor } from '@/stores/look/veluColor'
import { ICON_SIZE, LINK_FONT, LINK_SIZE, type MessageStyle } from './sizes'
import type { Box } from './usePlaces'

const LIFT = 3

type Props = { label: string; style: MessageStyle; onPress: () => void }

/** An underlined label with the agent's pen after it. */
export function TextLink({ label, style: { color }, onPress }: Props) {
  const velu = useVeluColor()
  const fontScale = useEffectiveFontScale()
  return (
    <TapScale hitSlop={8} style={styles.link} onPress={onPress}>
      <View style={[styles.label, { borderBottomColor: color }]}>
        <Text numberOfLines={1} style={[LINK_FONT, styles.words, { color }]}>
          {label}
        </Text>
      </View>
      <YelmIcon size={ICON_SIZE * fontScale} velu={velu} base={color} />
    </TapScale>
  )
}

/** A link over the room that the text keeps for it: `box` ends where the label does. */
export function InlineLink({ box, instant, ...link }: Props & { box: Box; instant: boolean }) {
  const fontScale = useEffectiveFontScale()
  // Kept from the first render: `instant` turns true when the typing ends, and changing branches
  // then would mount the link anew in the middle of its rise.
  const [rises] = useState(!instant)
  // Label and text are both centred on the line, so the smaller label would sit too high. With 4
  // points of difference at scale 1.5 it moves down by 2.16.
  const toBaseline = 0.36 * (link.style.fontSize - LINK_SIZE) * fontScale
  return (
    <View style={[styles.room, box, { top: box.top + toBaseline - LIFT, width: box.width + ICON_SIZE * fontScale }]}>
      {rises ? (
        <FadeUpView duration={420} distance={12}>
          <TextLink {...link} />
        </FadeUpView>
      ) : (
        <TextLink {...link} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  room: { position: 'absolute', alignItems: 'flex-end', justifyContent: 'center', pointerEvents: 'box-none' },
  link: { flexDirection: 'row', alignItems: 'center' },
  label: { paddingTop: 2, borderBottomWidth: 2 },
  words: { lineHeight: LINK_SIZE * 1.3 + 6 },
})

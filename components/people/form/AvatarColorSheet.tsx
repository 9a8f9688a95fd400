/*
 * Offers a palette of flat colours and turns the chosen one into the address of an avatar picture.
 * Each tap remembers the colour and sends its address as a preview; confirming applies it and
 * closes. Both ways out, confirming and dismissing, pass through the same close, which takes the
 * preview back before it tells the caller to hide the sheet.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { colorAvatarUrl, toAbsolute } from '@/services/media/mediaPaths'

/**
 * Keys are read aloud as the names of the radio buttons. Values must be unique and in capitals:
 * they are the React keys, and they are compared with a current colour that has been put in
 * capitals.
 */
const COLORS = {
  빨강: '#F0505E',
  산호색: '#FF8A7A',
  주황: '#FFA552',
  노랑: '#FFD166',
  연두: '#B9DB74',
  초록: '#5FB57A',
  청록: '#45B3AA',
  하늘색: '#7CC4EA',
  파랑: '#5B8DEF',
  남색: '#46589C',
  보라: '#9B7EDE',
  연보라: '#CDBBF2',
  분홍: '#F7A8C4',
  자주: '#BF5A8D',
  갈색: '#A9795B',
  베이지: '#E8D5B7',
  흰색: '#F4F5F7',
  연회색: '#CBD1D8',
  회색: '#8D949E',
  먹색: '#3A3F47',
}

/**
 * Five circles with four gaps set the width of the palette: at a scale of 1 that is 5 × 56 + 4 ×
 * 14 = 336. The colours wrap to the next row after that.
 */
const PER_ROW = 5
const SIZE = vs(56)
const GAP = vs(14)
const RING = 3

type Props = {
  visible: boolean
  onClose: () => void
  /** Six hexadecimal digits, when a colour is the avatar now. */
  currentHex: string | null
  /** Gets the picture of each colour that is tried, and null when the sheet closes. */
  onPreview: (url: string | null) => void
  /**
   * Gets the same absolute address that the preview got for this colour.
   */
  onApply: (url: string) => void
}

/** Where one flat colour is chosen as an avatar. */
export function AvatarColorSheet({ visible, onClose, onPreview, ...choice }: Props) {
  const close = () => {
    onPreview(null)
    onClose()
  }
  return (
    <BottomSheet visible={visible} onClose={close} dragWholeArea={false}>
      <ColorChoice {...choice} onPreview={onPreview} onClose={close} />
    </BottomSheet>
  )
}

function ColorChoice({ currentHex, onPreview, onApply, onClose }: Omit<Props, 'visible'>) {
  // Null until a colour is tapped, which keeps the confirm button disabled even while the current
  // colour is marked.
  const [chosen, setChosen] = useState<string | null>(null)
  const urlOf = (color: string) => toAbsolute(colorAvatarUrl(color))
  // “7cc4ea” becomes “#7CC4EA” and marks 하늘색. Null leaves a bare “#”, which equals no colour, so
  // nothing is marked.
  const shown = chosen ?? `#${currentHex ?? ''}`.toUpperCase()
  return (
    <>
      <BottomSheetPrompt>색상을 골라 주세요</BottomSheetPrompt>
      <ShadowScrollView gap={pv(28)}>
        <View role="radiogroup" style={styles.colors}>
          {Object.entries(COLORS).map(([name, color]) => (
            <PressCard
              key={color}
              role="radio"
              aria-label={name}
              aria-checked={color === shown}
              onPress={() => {
                setChosen(color)
                onPreview(urlOf(color))
              }}
            >
              <SelectableAvatar size={SIZE} selected={color === shown} borderWidth={RING}>
                <View style={[styles.color, { backgroundColor: color }]} />
              </SelectableAvatar>
            </PressCard>
          ))}
        </View>
      </ShadowScrollView>
      <BottomSheetButton
        disabled={!chosen}
        onPress={() => {
          if (chosen) onApply(urlOf(chosen))
          // This is the close from above, so the caller gets the applied address first and the
          // null preview after it. A caller must not take that null as undoing the choice.
          onClose()
        }}
      >
        확인
      </BottomSheetButton>
    </>
  )
}

/**
 * The circle is four rings narrower than its avatar, 44 of 56 at a scale of 1, which leaves two
 * ring widths free on each side. The thin border keeps pale colours visible.
 */
const styles = StyleSheet.create({
  colors: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    gap: GAP,
    width: PER_ROW * SIZE + (PER_ROW - 1) * GAP,
  },
  color: {
    width: SIZE - 4 * RING,
    height: SIZE - 4 * RING,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    borderColor: 'rgba(128,128,128,0.25)',
  },
})

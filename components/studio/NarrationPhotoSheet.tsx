/*
 * Lets the user pick the photo for a narration video, with a large preview above a strip of the
 * others. Pressing a thumbnail only changes `chosen` inside `PhotoChoice`; the caller learns of it
 * when the confirm button is pressed. The outer sheet wraps both answers in `choose`, which holds
 * them until the sheet has closed.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { useAvatarSpin } from '@/components/kit/motion/spins'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { radius, spacing } from '@/components/kit/theme'
import type { NarrationPhotoChoice } from '@/domain/studio/narrationPhotos'

/**
 * The whole row of thumbnails is registered as a single chip under this key, so scrolling to that
 * chip means scrolling to the start of the strip.
 */
const STRIP = 'strip'

type Choice = {
  /**
   * `current` is the first one chosen and has to be among `items`, or its spoken name would be
   * number 0.
   */
  photos: NarrationPhotoChoice
  confirmLabel: string
  onConfirm: (url: string) => void
  onBack: () => void
}

function PhotoChoice({ photos: { current, items }, confirmLabel, onConfirm, onBack }: Choice) {
  const [chosen, setChosen] = useState(current)
  // The picture shown is `preview.uri`, which the spin supplies, while the spoken label follows
  // `chosen` directly.
  const preview = useAvatarSpin(chosen, chosen, true)
  const strip = useAutoScrollChip({ introPeek: true, introPad: spacing.lg, introPauseMs: 700, introEaseOutMs: 1000 })
  // As an effect event it reads the latest `strip` without being a dependency, so the effect below
  // runs on mounting and not after later renderings.
  const aimAtStart = useEffectEvent(() => strip.scrollToChip(STRIP, spacing.lg))
  useEffect(() => aimAtStart(), [])
  // Numbered by place in the full list, not in the strip, so a photo keeps its name whichever is
  // chosen. With the second of three chosen, the strip holds 1 and 3.
  const nameOf = (url: string) => `사진 ${items.findIndex(photo => photo.url === url) + 1}`
  return (
    <>
      <Animated.View role="img" aria-label={`고른 ${nameOf(chosen)}`} style={[styles.centred, preview.style]}>
        <RetryImage uri={preview.uri} style={styles.preview} />
      </Animated.View>
      <ScrollView
        ref={strip.scrollRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={strip.onScroll}
        onLayout={strip.onScrollViewLayout}
        onContentSizeChange={strip.onContentSizeChange}
        style={styles.strip}
        contentContainerStyle={styles.stripContent}
      >
        <View onLayout={strip.onChipLayout(STRIP)} style={styles.thumbnails}>
          {items
            .filter(({ url }) => url !== chosen)
            .map(({ id, url }) => (
              <PressCard key={id} aria-label={nameOf(url)} onPress={() => setChosen(url)}>
                <RetryImage uri={url} style={styles.thumbnail} />
              </PressCard>
            ))}
        </View>
      </ScrollView>
      <FinalAnswers>
        <BottomSheetButtonRow lastShare={1.5}>
          <BottomSheetSecondaryButton onPress={onBack}>이전으로</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={() => onConfirm(chosen)}>{confirmLabel}</BottomSheetButton>
        </BottomSheetButtonRow>
      </FinalAnswers>
    </>
  )
}

type Props = Choice & { visible: boolean; onClose: () => void }

/** Which photo reads the letter aloud. `onConfirm` and `onBack` are called once the sheet has gone. */
export function NarrationPhotoSheet({ visible, onClose, onConfirm, onBack, ...choice }: Props) {
  // `choose` takes a callback and returns a press handler. The address is known only at the press,
  // so for `onConfirm` the handler is made and called in one go; `onBack` needs no argument and is
  // wrapped directly.
  const { choose, onClosed } = useSheetChoice(onClose)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>어떤 사진으로 만들까요?</BottomSheetPrompt>
      <PhotoChoice {...choice} onConfirm={url => choose(() => onConfirm(url))()} onBack={choose(onBack)} />
    </BottomSheet>
  )
}

/**
 * `strip` reaches the sheet's edges through its negative margin, and its content is padded back by
 * the same amount. `flexGrow` in `stripContent` centres a few thumbnails, while a longer row still
 * scrolls.
 */
const styles = StyleSheet.create({
  centred: { alignSelf: 'center' },
  preview: { width: vs(148), height: vs(148), borderRadius: radius.full },
  strip: { flexGrow: 0, marginHorizontal: -spacing.lg, marginTop: pv(24), marginBottom: pv(28) },
  stripContent: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: spacing.lg },
  thumbnails: { flexDirection: 'row', gap: vs(12) },
  thumbnail: { width: vs(72), height: vs(72), borderRadius: radius.full },
})

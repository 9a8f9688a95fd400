/*
 * Plays the arrival of a gift without a real one, either at once for an amount from a link or at
 * the press of a button. Both ways set the same sheet state. Filling marks the gift as accepted
 * and closes the sheet; once the sheet reports that it has closed, `pour` hands the gift to the
 * caller. A sheet that is merely dismissed passes nothing on.
 */
import { Suspense, useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { VeluGiftSheet } from '@/components/wallet/gifts/giftSheet'
import type { PouredGift } from '@/domain/wallet/bottleShelf'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { showToast } from '@/stores/notices/toast'

const BUTTON_ML = 100

type Props = {
  /** What a link asks to rehearse at once; 0 for nothing. */
  askedMl: number
  /**
   * Hides the button alone; an amount asked for by a link opens the sheet regardless.
   */
  hasButton: boolean
  onPour: (gift: PouredGift) => void
}

/** Lets the app's owners see how a gift arrives. Nothing is sent, and the balance stays. */
export function GiftRehearsal({ askedMl, hasButton, onPour }: Props) {
  const { card, soil } = useColors()
  const user = useAuthStore(store => store.user)
  // Amount and visibility change together. Closing keeps `ml`, because `pour` still needs it
  // afterwards and the sheet goes on receiving it.
  const [{ ml, visible }, setSheet] = useState({ ml: 0, visible: false })
  // A ref, since it changes nothing on screen and must be readable at once when the sheet has
  // closed.
  const wasFilled = useRef(false)
  // Depends on the amount alone, so closing the sheet doesn't open it again.
  useEffect(() => {
    if (askedMl > 0) setSheet({ ml: askedMl, visible: true })
  }, [askedMl])

  const close = () => setSheet({ ml, visible: false })
  const fill = () => {
    wasFilled.current = true
    showToast('이건 데모입니다', 'info')
    close()
  }
  // The mark is cleared each time, or a later sheet that is dismissed would pour as well. `isReal:
  // false` tells the receiver that this gift is not part of the balance.
  const pour = () => {
    if (wasFilled.current) onPour({ ml, isReal: false })
    wasFilled.current = false
  }
  return (
    <>
      {hasButton && (
        <TapScale
          onPress={() => setSheet({ ml: BUTTON_ML, visible: true })}
          style={[styles.button, { backgroundColor: card }]}
        >
          <Text style={[styles.label, { color: soil[700] }]}>선물 도착 연출 시험 ({BUTTON_ML}ml · 내 계정만)</Text>
        </TapScale>
      )}
      <Suspense>
        <VeluGiftSheet
          visible={visible}
          ml={ml}
          from={user?.name || undefined}
          fromAvatarUrl={meAvatar(user)}
          onFill={fill}
          onClose={close}
          onClosed={pour}
        />
      </Suspense>
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'center',
    marginTop: vs(10),
    borderRadius: radius.full,
    paddingVertical: pv(10),
    paddingHorizontal: vs(16),
  },
  label: { fontSize: 13, fontWeight: 600 },
})

/*
 * Leads the user from the camera or the album through a review to the generation of portraits.
 * `step` names the one window of this hook that is open, and `order` carries the uri and style
 * between them. Camera shots are confirmed in the camera's own review and album photos in the
 * review modal, and both arrive at `confirm`, which starts the generation or opens the cost sheet
 * first.
 */
import { useState } from 'react'
import { PhotoReviewView } from '@/components/camera/PhotoReviewView'
import { PostcardCameraModal } from '@/components/camera/PostcardCameraModal'
import { showCameraRefusal } from '@/components/camera/refusals'
import { useLater } from '@/components/kit/motion/useLater'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { NarrationPointsSheet } from '@/components/studio/NarrationPointsSheet'
import { PORTRAIT_GENERATION_COST_ML } from '@/domain/wallet/prices'
import { useBalanceMl } from '@/stores/account/auth'
import { CAMERA_GUIDE, usePictureGender } from './characterStyles'
import { AFTER_CLOSE_MS, useAlbumPhoto } from './useAlbumPhoto'
import { type PortraitOrder, useGeneration } from './useGeneration'

const PORTRAIT_WAIT_EXPECTED_MS = 45_000
const CONFIRM_LABEL = `${PORTRAIT_GENERATION_COST_ML}ml 사용해서 만들기`

const REAL = {
  kind: 'AI 사진',
  waitLines: [
    '얼굴을 분석하고 있어요…',
    '어울리는 사진을 그리고 있어요…',
    '일상·정장 사진을 만들고 있어요…',
    '잠시만 기다려 주세요',
  ],
}
const CHARACTER = {
  kind: '캐릭터',
  waitLines: [
    '얼굴을 분석하고 있어요…',
    '캐릭터를 그리고 있어요…',
    '일상·정장 모습을 만들고 있어요…',
    '잠시만 기다려 주세요',
  ],
}

/** The way from a photo of the user's face, taken or picked, to portraits by the AI. The caller draws `views`. */
export function usePortraitMaker() {
  const gender = usePictureGender()
  const balance = useBalanceMl(100)
  const album = useAlbumPhoto()
  const generation = useGeneration()
  const later = useLater()
  const [step, setStep] = useState<'camera' | 'review' | 'cost' | null>(null)
  const [order, setOrder] = useState<PortraitOrder>({ uri: '' })

  const close = () => setStep(null)
  // `next` belongs to the render in which the button was pressed, so it sees the `order` and
  // `balance` of that moment, not those of the moment it runs.
  const closeThen = (next: () => void) => {
    close()
    later(AFTER_CLOSE_MS, next)
  }
  const pickImageForAi = () =>
    album.pick(uri => {
      // Only the uri is replaced, so the style given to `begin` survives another choice of photo.
      setOrder({ ...order, uri })
      setStep('review')
    })
  const confirm = (uri: string) => {
    setOrder({ ...order, uri })
    // The uri is passed on by hand because `order` in this closure is still the old one;
    // `setOrder` takes effect in the next render. The cost sheet opens after that render and can
    // read the state. A balance exactly equal to the cost goes straight to the generation.
    closeThen(() => (balance >= PORTRAIT_GENERATION_COST_ML ? generation.mutate({ ...order, uri }) : setStep('cost')))
  }

  // An empty style counts as none and gets the wording for real photos.
  const { kind, waitLines } = order.style ? CHARACTER : REAL
  const review = { title: `이 사진으로 ${kind} 다섯 장을 만들어요`, confirmLabel: CONFIRM_LABEL }
  const views = (
    <>
      <PostcardCameraModal
        visible={step === 'camera'}
        photoOnly
        square
        initialFacing="front"
        guide={CAMERA_GUIDE[gender]}
        guideToast="가이드선에 얼굴과 어깨를 맞춰 찍어 주세요"
        review={review}
        onPhoto={({ uri }) => confirm(uri)}
        onAlbum={() => closeThen(pickImageForAi)}
        onNoPermission={showCameraRefusal}
        onClose={close}
      />
      {album.views}
      <AppModal
        visible={step === 'review'}
        animationType="slide"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={close}
      >
        <PhotoReviewView
          uri={order.uri}
          {...review}
          retakeLabel="앨범 다시 고르기"
          onRetake={() => closeThen(pickImageForAi)}
          onConfirm={() => confirm(order.uri)}
          onClose={close}
        />
      </AppModal>
      <NarrationPointsSheet
        visible={step === 'cost'}
        points={balance}
        cost={PORTRAIT_GENERATION_COST_ML}
        title={`고른 사진으로 ${kind} 다섯 장을 만들어요`}
        subtitle="일상 사진 네 장, 정장 사진 한 장을 만들어요"
        confirmLabel={CONFIRM_LABEL}
        onConfirm={() => generation.mutate(order)}
        onClose={close}
      />
      <AiBusyOverlay
        active={generation.isPending}
        messages={waitLines}
        expectedMs={PORTRAIT_WAIT_EXPECTED_MS}
        delayMs={0}
        dim={false}
      />
    </>
  )
  return {
    begin: (style?: string) => {
      // The order is replaced as a whole, so a style from an earlier run can't carry over into one
      // begun without any.
      setOrder({ uri: '', style })
      setStep('camera')
    },
    views,
  }
}

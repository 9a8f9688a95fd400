import { useEffect, useState } from 'react'
import { AppState, StyleSheet } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { WARNING_RED } from '@/components/kit/theme'
import { NarrationPointsSheet } from '@/components/studio/NarrationPointsSheet'
import { hasFailed } from '@/domain/letters/narration'
import type { NarrationStatus } from '@/domain/records/letters/media'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { NarrationPlayer, PlayerNotice } from './NarrationPlayer'
import { NarrationRow, RemakeBanner } from './NarrationRow'
import { useJobEnd } from './useJobEnd'

const STARTING_LINES = ['영상을 만들고 있어요…', '목소리를 입히고 있어요…', '잠시만 기다려 주세요']
const FAILED = '영상을 만들지 못했어요'

/** A narration job. One that can't be started, as of a letter from the service, has no `start`. */
type Narration = NarrationStatus & { start?: { mutate: (force: boolean) => void; isPending: boolean } }

export const isBeingMade = ({ status, start }: Narration) => status === 'pending' || !!start?.isPending

/** Until the service has answered a new start, the time on record is that of the video before. */
export const runningSince = ({ status, startedAt }: Narration) => (status === 'pending' && startedAt) || null

/** The video can be watched, whatever has become of the portrait that it was made from. */
export const finishedVideoOf = (job: Narration) => (job.status === 'done' && !isBeingMade(job) && job.videoUrl) || null

/** What the letter's own writer has to do with its video: they pay for it, and may have it made again. */
type Writer = {
  points: number
  cost: number
  /** The one that a new video would show. */
  currentPortraitUrl: string | null | undefined
  /** Why a finished video may be made again. */
  remakeReason?: string
  /** Without a portrait no video can be made. */
  available: boolean
  onUnavailableTap: () => void
  onUnavailablePress: () => void
}

/** Whether the full player shows. The screen keeps that, since its song steps back meanwhile. */
export type PlayerState = { open: boolean; onOpenChange: (open: boolean) => void }

type Props = PlayerState & {
  narration: Narration
  posterUrl: string | null | undefined
  /** Where the video stands in the letter itself, the row is left out; in a card its banners are too. */
  hides?: 'row' | 'all' | false
  words?: { label?: string; doneTitle?: string; failedLabel?: string; failedToastMessage?: string }
  /** Is told in place of a start, while the service makes no videos. */
  generationDisabledMessage?: string
  writer?: Writer
}

function tellOutcome(narration: Narration, failure?: string) {
  const { alreadyNotified, refundedMl } = narration
  if (!hasFailed(narration)) {
    if (!alreadyNotified || AppState.currentState === 'active') showToast('AI 낭독 영상이 완성됐어요')
  } else if (!alreadyNotified) {
    const refund = refundedMl ? `\n사용한 ${refundedMl}ml은 환불해드렸어요` : ''
    showToast(failure ?? `AI 낭독 영상 생성에 실패했어요${refund}`, 'error', LONG_TOAST_MS)
  }
}

/** Starts a letter's narration video, tells how that goes and ends, and holds the full player. */
export function NarrationVideo(props: Props) {
  const { narration, posterUrl, open, onOpenChange, hides, words = {}, generationDisabledMessage, writer } = props
  const { status, start } = narration
  const isBusy = isBeingMade(narration)
  const videoUrl = finishedVideoOf(narration)
  const isUnavailable = !!writer && !writer.available
  /** While the cost is asked for: whether the video is to replace one. */
  const [asked, setAsked] = useState<{ force: boolean } | null>(null)
  useJobEnd(status, () => tellOutcome(narration, words.failedToastMessage))
  useEffect(() => {
    if (isBusy) onOpenChange(false)
  }, [isBusy, onOpenChange])

  const close = () => onOpenChange(false)
  const make = (force: boolean) =>
    generationDisabledMessage ? modalAlert('안내', generationDisabledMessage) : start?.mutate(force)
  const askFor = (force: boolean) => {
    if (isUnavailable) writer.onUnavailableTap()
    else if (writer) setAsked({ force })
    else make(force)
  }
  const pressRow = () => {
    if (isBusy) showToast('아직 생성 중이에요', 'info')
    else if (status) onOpenChange(true)
    else askFor(false)
  }

  const inPlayer = () => {
    if (videoUrl) return <NarrationPlayer uri={videoUrl} onClose={close} />
    return isUnavailable ? (
      <PlayerNotice
        icon="image-outline"
        message="내 사진을 등록하면 만들 수 있어요"
        link="내 사진 등록하러 가기"
        onLink={writer.onUnavailablePress}
        onClose={close}
      />
    ) : (
      <PlayerNotice
        icon="alert-circle-outline"
        message={FAILED}
        link="다시 시도"
        onLink={() => askFor(false)}
        onClose={close}
      />
    )
  }
  const row = () => {
    const title = words.label ?? 'AI 낭독 영상 만들기'
    if (isBusy) return { state: 'busy', title } as const
    if (status === 'done') {
      const line = words.doneTitle ? undefined : '생성 및 첨부 완료'
      return { state: 'done', title: words.doneTitle ?? 'AI 낭독 영상', line } as const
    }
    return { state: 'waiting', title, line: status ? (words.failedLabel ?? '생성 실패') : undefined } as const
  }
  const offersRemake = writer && hides !== 'all' && !isBusy
  return (
    <>
      {!hides && (
        <NarrationRow {...row()} startedAt={runningSince(narration)} posterUrl={posterUrl} onPress={pressRow} />
      )}
      {offersRemake && hasFailed(narration) && (
        <RemakeBanner
          sign={<FontIcon name="alert-circle" size={20} color={WARNING_RED} />}
          text={FAILED}
          onRemake={() => askFor(true)}
        />
      )}
      {offersRemake && status === 'done' && !hasFailed(narration) && writer.remakeReason && (
        <RemakeBanner
          sign={<RetryImage uri={writer.currentPortraitUrl} style={styles.portrait} />}
          text={writer.remakeReason}
          onRemake={() => askFor(true)}
        />
      )}
      <AppModal
        aria-label="낭독 영상"
        visible={open && !isBusy}
        transparent
        statusBarTranslucent
        animationType="fade"
        makesWay
        onRequestClose={close}
      >
        {inPlayer()}
      </AppModal>
      {writer && (
        <NarrationPointsSheet
          visible={asked !== null}
          points={writer.points}
          cost={writer.cost}
          onClose={() => setAsked(null)}
          onConfirm={() => make(!!asked?.force)}
        />
      )}
      <AiBusyOverlay active={!!start?.isPending} messages={STARTING_LINES} expectedMs={5000} />
    </>
  )
}

const styles = StyleSheet.create({ portrait: { width: 28, height: 28, borderRadius: 8 } })

import { type Href, router } from 'expo-router'
import { Suspense, useEffect, useRef, useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { currentReaction } from '@/domain/letters/reactions'
import type { VeluClaim, VeluGift } from '@/domain/records/wallet/velu'
import { arrearsPaidText } from '@/domain/wallet/storageFeeTexts'
import { useLikeMemorial } from '@/services/letters/memorialQueries'
import { useClaimVeluGift, useGiftPerson } from '@/services/wallet/veluGiftQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showFailure } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'
import { VeluGiftSheet } from './giftSheet'
import { useGiftArrival } from './useGiftArrival'

const SHOWN_WITHIN_MS = 3500
const REMOUNTS_MAX = 2
const WALLET_AFTER_MS = 150

/** Android may swallow a window that opens while another closes: it is mounted afresh, and in the end given up. */
function useShowWatchdog(visible: boolean) {
  const [sheetKey, setSheetKey] = useState(0)
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    if (!visible || isShown) return
    const { close } = useVeluGiftViewStore.getState()
    const timer = setTimeout(sheetKey < REMOUNTS_MAX ? () => setSheetKey(sheetKey + 1) : close, SHOWN_WITHIN_MS)
    return () => clearTimeout(timer)
  }, [visible, isShown, sheetKey])
  return { sheetKey, onShown: () => setShown(true) }
}

/** The reaction to a gift is that to its letter. A pick shows at once, but counts only while its request runs. */
function useGiftReaction({ memorialId, reaction: atOpening }: VeluGift) {
  const like = useLikeMemorial(memorialId ?? '')
  const [known, setKnown] = useState(atOpening)
  const [picked, setPicked] = useState<string | null>(null)
  const reaction = like.isPending ? picked : known
  const onReact = (key: string) => {
    if (!memorialId) return
    setPicked(key === reaction ? null : key)
    like.mutateAsync(key).then(
      answer => setKnown(currentReaction(answer)),
      () => {},
    )
  }
  return { reaction, onReact }
}

/** What follows a claim. The balance holds the gift, less what was owed, only where that was a real one. */
function afterClaim(answer: VeluClaim): { told: string; target?: Href } {
  const isReal = answer.demo === false
  const ml = isReal ? Math.min(answer.grantedMl, answer.balance) : answer.grantedMl
  return {
    told: isReal ? (arrearsPaidText(answer) ?? `벨루 ${ml}ml를 채웠어요`) : '이건 데모입니다',
    target: ml > 0 ? `/settings/points?giftAnim=${ml}${isReal ? '&giftReal=1' : ''}` : undefined,
  }
}

type Props = { gift: VeluGift; visible: boolean; onDone: () => void }

/** One opening of a gift, until its sheet has gone. */
function OpenGift({ gift, visible, onDone }: Props) {
  const { sheetKey, onShown } = useShowWatchdog(visible)
  const reacting = useGiftReaction(gift)
  const { phrase, avatar } = useGiftPerson(gift)
  const claim = useClaimVeluGift()
  const later = useLater()
  const afterCloseTarget = useRef<Href>(undefined)
  const isClaimed = gift.status === 'claimed'

  const leaveFor = (target?: Href) => {
    afterCloseTarget.current = target
    onDone()
  }
  const fill = () => {
    if (gift.side === 'sent') return leaveFor()
    if (isClaimed) return leaveFor('/settings/points')
    claim.mutate(gift.id, {
      onSuccess: answer => {
        const { told, target } = afterClaim(answer)
        showToast(told, 'info')
        leaveFor(target)
      },
      onError: error => showFailure(error),
    })
  }
  const goOn = () => {
    const target = afterCloseTarget.current
    if (target) later(WALLET_AFTER_MS, () => router.push(target))
  }
  return (
    <Suspense>
      <VeluGiftSheet
        key={sheetKey}
        visible={visible}
        ml={gift.ml}
        from={gift.fromName}
        phrase={phrase}
        fromAvatarUrl={avatar}
        side={gift.side}
        priceKrw={gift.priceKrw}
        claimed={isClaimed}
        claimedAt={gift.claimedAt}
        busy={claim.isPending}
        {...reacting}
        onShown={onShown}
        onFill={fill}
        onClose={onDone}
        onClosed={goOn}
      />
    </Suspense>
  )
}

/** Shows gifts of ml as they arrive, and those that are opened from the mailbox. */
export function VeluGiftHost() {
  const userId = useAuthStore(({ user }) => user?.id)
  const { view, seq, close } = useVeluGiftViewStore()
  const markHandled = useGiftArrival()
  // The sheet still shows its gift while it slides out, but never to the next user.
  const [last, setLast] = useState<{ gift: VeluGift; userId?: string }>()
  if (view && view !== last?.gift) setLast({ gift: view, userId })
  else if (!view && last && last.userId !== userId) setLast(undefined)
  if (!userId || last?.userId !== userId) return null

  const done = () => {
    markHandled(last.gift.id)
    close()
  }
  return <OpenGift key={seq} gift={last.gift} visible={!!view} onDone={done} />
}

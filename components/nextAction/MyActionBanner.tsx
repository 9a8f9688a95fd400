/*
 * Joins the parts of a proposal's round. useNextAction picks the action and counts the rounds; the
 * round is the key of SlideDownIn, so a new one mounts a fresh card that drops and thinks again.
 * The card reports being shown and tapped, a tap runs the target, and a long press opens the sheet
 * for dismissing that kind. The sheet stands outside the focus check, so it outlives the card.
 */
import { useState } from 'react'
import { DismissActionSheet } from '@/components/kit/notices/DismissActionSheet'
import { mediumHaptic } from '@/device/system/haptics'
import { myActionsService } from '@/services/home/myActions'
import { useDismissMyAction } from '@/services/home/myActionsQueries'
import { ActionCard } from './ActionCard'
import { SlideDownIn } from './SlideDownIn'
import { useNextAction } from './useNextAction'
import { useRunMyAction } from './useRunMyAction'

const DROP_AFTER_MS = 450

type Props = {
  /** When its screen was first shown, in ms. */
  mountedAt: number
  /** A change of it brings the next action. */
  refreshSignal?: number
}

/** Proposes one next step, and another one whenever its screen comes back. It brings its own side margins. */
export function MyActionBanner({ mountedAt, refreshSignal = 0 }: Props) {
  const { round, isFocused, isLoading, action, refetch } = useNextAction(refreshSignal)
  // Counts from when the screen appeared, not the banner: mounted 200 ms later, it waits 250 ms.
  // It is kept in state so that later renders don't change the delay.
  const [firstDelay] = useState(() => DROP_AFTER_MS - (Date.now() - mountedAt))
  const run = useRunMyAction(refetch)
  const dismissal = useDismissMyAction()
  // The kind is copied at the long press, so the sheet keeps dismissing what was pressed even if
  // the card moves on to another action. Closing leaves it in place.
  const [asked, setAsked] = useState({ kind: '', isOpen: false })
  return (
    <>
      {isFocused && (isLoading || action) && (
        <SlideDownIn key={round} delayMs={round === 0 ? firstDelay : DROP_AFTER_MS}>
          {hasSlid => (
            <ActionCard
              action={isLoading ? undefined : action}
              isStarted={hasSlid}
              onShown={({ kind }) => myActionsService.event(kind, 'shown')}
              onPress={({ kind, action: target }) => {
                myActionsService.event(kind, 'clicked')
                run(target)
              }}
              onLongPress={({ kind }) => {
                mediumHaptic()
                setAsked({ kind, isOpen: true })
              }}
            />
          )}
        </SlideDownIn>
      )}
      <DismissActionSheet
        visible={asked.isOpen}
        onClose={() => setAsked({ ...asked, isOpen: false })}
        kind={asked.kind}
        dismissal={dismissal}
      />
    </>
  )
}

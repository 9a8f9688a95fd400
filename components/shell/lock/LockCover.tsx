import { CoverWindow } from '@/device/drawing/coverWindow'
import { useIsLocked } from '@/stores/account/lock'
import { LockScreen } from './LockScreen'

/** The lock over a running app: what was begun beneath goes on after it. */
export function LockCover() {
  const isLocked = useIsLocked()
  return (
    isLocked && (
      <CoverWindow>
        <LockScreen />
      </CoverWindow>
    )
  )
}

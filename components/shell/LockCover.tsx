import { CoverWindow } from '../../device/coverWindow'
import { useIsLocked } from '../../stores/lock'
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

import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { useColors } from '@/components/kit/theme'
import { CoverWindow } from '@/device/drawing/coverWindow'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useIsLocked } from '@/stores/account/lock'
import { useScreenFocused } from './active'
import { usePrivateCover } from './usePrivateCover'

type Props = {
  isPrivate: boolean
  /** Whether leaving would lose something that was typed. */
  holdsWork: boolean
  /** Whether what was typed is kept also for those who leave. */
  isKept?: boolean
  leave: () => void
}

/**
 * Lies over the page of a private record, and over its sheets, from the moment in which the private view is locked until
 * the user has unlocked it. A refusal closes the page, but never at the price of what was typed there.
 */
export function PrivateCover({ isPrivate, holdsWork, isKept = false, leave }: Props) {
  const colors = useColors()
  const { unlock } = usePrivateView()
  const [isRefused, setRefused] = useState(false)
  const isCovered = usePrivateCover(isPrivate, () => {
    if (holdsWork) setRefused(true)
    else leave()
  })
  const isFocused = useScreenFocused()
  const isLocked = useIsLocked()
  if (!isCovered) return null

  const background = { backgroundColor: colors.soil[25] }
  return (
    <>
      <View style={[StyleSheet.absoluteFill, background]} />
      {isFocused && !isLocked && (
        <CoverWindow>
          <View style={[styles.window, background]}>
            {isRefused && (
              <ErrorState
                message={'나만 보기로\n가려 두었어요'}
                sub={isKept ? '나가도 쓰던 편지는 남아 있어요' : '아직 저장하지 않은 내용이 있어요'}
                actionLabel="보기 켜기"
                onAction={async () => {
                  if (await unlock()) setRefused(false)
                }}
              >
                <UnderlineButton underline={false} color={colors.stone[500]} onPress={() => leave()}>
                  {isKept ? '나가기' : '저장하지 않고 나가기'}
                </UnderlineButton>
              </ErrorState>
            )}
          </View>
        </CoverWindow>
      )}
    </>
  )
}

const styles = StyleSheet.create({ window: { flex: 1 } })

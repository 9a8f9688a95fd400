/*
 * Catches what the children throw while they are drawn and puts a page with a way on in their
 * place. The boundary holds the caught error in its state, and Failure decides by it what the main
 * button does: a failed fetch reloads the screens, anything else clears the state so that the
 * children are mounted anew. The way back is offered only if the owner passes onBack.
 */
import { Component, type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { splashReveal } from '@/components/kit/liquid/bottle/VeluSplash'
import { vs } from '@/components/kit/scale'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { useColors } from '@/components/kit/theme'
import { hideLaunchScreen } from '@/device/drawing/launchScreen'
import { isFetchFailure, reloadScreens } from '@/device/system/screenCode'
import { useSplashStore } from '@/stores/app/splash'

type FailureProps = { error: unknown; onRedraw: () => void; onBack?: () => void }

function Failure({ error, onRedraw, onBack }: FailureProps) {
  const { soil } = useColors()
  const [isStillOffline, setStillOffline] = useState(false)
  // The splash waits for a first screen, which may be the one that failed.
  useEffect(() => {
    hideLaunchScreen()
    splashReveal.setValue(1)
    useSplashStore.getState().hide()
  }, [])

  const needsConnection = isFetchFailure(error)
  const hint = isStillOffline ? '아직 연결되지 않았어요' : '인터넷 연결을 확인해 주세요'
  // A reload that fails leaves the page standing and only changes its hint, so the button can be
  // pressed again.
  const reload = () => reloadScreens().catch(() => setStillOffline(true))
  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      <ErrorState
        message={'화면을\n펼치지\n못했어요'}
        sub={needsConnection ? hint : undefined}
        onAction={needsConnection ? reload : onRedraw}
      >
        {onBack && (
          <UnderlineButton onPress={onBack} underline={false} color={soil[700]}>
            돌아가기
          </UnderlineButton>
        )}
      </ErrorState>
    </View>
  )
}

type Props = { onBack?: () => void; children: ReactNode }
/**
 * The error is wrapped in an object so that null alone means "no failure": even a thrown null or
 * undefined brings up the failure page.
 */
type State = { failure: { error: unknown } | null }

/** Takes the place of what could not be drawn. All around it goes on, with whatever was typed there. */
export class ScreenBoundary extends Component<Props, State> {
  override state: State = { failure: null }

  static getDerivedStateFromError = (error: unknown): State => ({ failure: { error } })

  override render() {
    const { failure } = this.state
    if (!failure) return this.props.children
    return <Failure {...failure} onRedraw={() => this.setState({ failure: null })} onBack={this.props.onBack} />
  }
}

const styles = StyleSheet.create({ page: { flex: 1, padding: vs(24) } })

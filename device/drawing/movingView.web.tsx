import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type * as phone from './movingView'

// In a browser `Animated.View` goes through React at every frame, at about 0.1 ms for each view. This one follows the
// animated values in the same way as it does, but writes them straight into its element.

type Follower = { update: () => void }
type AnimatedNode = {
  __getValue: () => number | string
  __addChild: (follower: Follower) => void
  __removeChild: (follower: Follower) => void
}

const isAnimated = (value: unknown): value is AnimatedNode =>
  typeof value === 'object' && value !== null && '__getValue' in value
const now = (value: unknown) => (isAnimated(value) ? value.__getValue() : value)
const isLength = (name: string) => name.startsWith('translate') || name === 'perspective'
const cssOf = ([name, value]: [string, unknown]) => `${name}(${now(value)}${isLength(name) ? 'px' : ''})`

export const MovingView: typeof phone.MovingView = ({ style: { transform, opacity, ...still }, children }) => {
  const view = useRef<View>(null)
  useLayoutEffect(() => {
    const element = view.current
    if (!(element instanceof HTMLElement)) return
    const steps = Array.isArray(transform) ? transform.flatMap(step => Object.entries(step)) : []
    const nodes = [opacity, ...steps.map(([, value]) => value)].filter(isAnimated)
    const follower = {
      update: () => {
        element.style.transform = steps.map(cssOf).join(' ')
        element.style.opacity = `${now(opacity) ?? ''}`
      },
    }
    follower.update()
    for (const node of nodes) node.__addChild(follower)
    // A value stops when its last follower leaves, so this one waits until the next has come.
    return () =>
      queueMicrotask(() => {
        for (const node of nodes) node.__removeChild(follower)
      })
  }, [transform, opacity])
  return (
    <View ref={view} style={still}>
      {children}
    </View>
  )
}

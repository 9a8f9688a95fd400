import { useEffect, useState } from 'react'
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native'
import { createStore, type StoreApi, useStore } from 'zustand'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import { RefreshControl } from '@/device/input/scrolling/refreshControl'
import { wait } from '@/services/wait'

const FULL_PULL = -70
const FIRST_PULL = -18
const SHOWN_MIN_MS = 700
const SHOWN_MAX_MS = 8000
const HEIGHT = 40
/** The phone's own indicator ends so far above the screen's spinner. */
const INDICATOR_ABOVE = 24

/** How far a screen is pulled, from 0 to 1. Each screen has its own, which also ties its spinner to it. */
type PullOpacity = Animated.AnimatedInterpolation<number>
type Pull = { top: number; refreshing: boolean }

const stores = new WeakMap<PullOpacity, StoreApi<Pull>>()

function storeOf(key: PullOpacity) {
  const store = stores.get(key) ?? createStore<Pull>(() => ({ top: 0, refreshing: false }))
  stores.set(key, store)
  return store
}

const registerPullTop = (key: PullOpacity, top: number) => storeOf(key).setState({ top })
const usePullStore = (key: PullOpacity) => useStore(storeOf(key))

function createPull() {
  const offset = new Animated.Value(0)
  const pullOpacity = offset.interpolate({
    inputRange: [FULL_PULL, FIRST_PULL],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  })
  return { offset, pullOpacity, spacerHeight: new Animated.Value(0) }
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/** What a scroll view needs so that pulling it down refreshes the screen; `PullRefreshSpinner` shows that it does. */
export function usePullRefreshSpinner(refresh: () => unknown) {
  const { sage } = useColors()
  const [{ offset, pullOpacity, spacerHeight }] = useState(createPull)
  const { top, refreshing } = usePullStore(pullOpacity)

  const start = async () => {
    const store = storeOf(pullOpacity)
    if (store.getState().refreshing) return
    store.setState({ refreshing: true })
    // What can't be fetched anew simply stays as it is on the screen.
    const refreshed = Promise.resolve()
      .then(refresh)
      .catch(() => {})
    await Promise.race([Promise.all([refreshed, wait(SHOWN_MIN_MS)]), wait(SHOWN_MAX_MS)])
    store.setState({ refreshing: false })
  }
  return {
    onScroll: ({ nativeEvent }: ScrollEvent) => offset.setValue(nativeEvent.contentOffset.y),
    onScrollEndDrag: ({ nativeEvent }: ScrollEvent) => {
      if (nativeEvent.contentOffset.y <= FULL_PULL) start()
    },
    touchProps: {
      refreshControl: (
        <RefreshControl
          refreshing={refreshing}
          onRefresh={start}
          colors={[sage[500]]}
          progressBackgroundColor="#FFFFFF"
          progressViewOffset={Math.max(0, top - INDICATOR_ABOVE)}
        />
      ),
    },
    pullOpacity,
    /** Of a spacer above the list. It stays 0. */
    spacerHeight,
  }
}

type Props = {
  pullOpacity: PullOpacity
  color?: string
  top?: number
}

/** The screen's own spinner, as long as the refresh runs. */
export function PullRefreshSpinner({ pullOpacity, color, top = 8 }: Props) {
  const { refreshing } = usePullStore(pullOpacity)
  useEffect(() => registerPullTop(pullOpacity, top), [pullOpacity, top])
  if (!refreshing) return null
  return (
    <View style={[styles.row, { top }]}>
      <View style={styles.disc}>
        <Spinner size={28} color={color} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: HEIGHT,
    alignItems: 'center',
    zIndex: 20,
    pointerEvents: 'none',
  },
  disc: {
    width: HEIGHT,
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    backgroundColor: '#FFFFFF',
    // It often lies on a card that is as white.
    boxShadow: '0 2px 8px rgba(13,11,9,0.2)',
    alignItems: 'center',
    justifyContent: 'center',
  },
})

/*
 * Renders the backdrop, the preview and the bottle under fake timers and reads the props they hand
 * to the component that draws, so levels are compared as numbers and not as pictures. Time moves
 * only when a test lets it pass, and a size exists only once a test reports one. The spy on the
 * motion sensor shows whether a view listens at all.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { NavigationBar } from 'expo-navigation-bar'
import type { ReactElement } from 'react'
import { AppState } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { fillYOf } from '@/components/kit/liquid/bottle/bottleShape'
import { VeluBottleSvg } from '@/components/kit/liquid/bottle/VeluBottleSvg'
import { BannerPreviewContext } from '@/components/kit/notices/bannerPreview'
import { motionSensor } from '@/device/system/motion'
import { usePaintedEdgeStore } from '@/stores/look/paintedEdge'
import { LiquidSurface } from './LiquidSurface'
import { VeluFillBackdrop } from './VeluFillBackdrop'
import { VeluLevelPreview } from './VeluLevelPreview'

jest.mock('@/device/system/motion', () => jest.requireActual('@/device/system/motion.web'))

const addListener = jest.spyOn(motionSensor, 'addListener')

/**
 * The async form lets promises settle between timers, such as the answer that `feelMotion` awaits
 * before it subscribes.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const layOut = (width: number, height: number) =>
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width, height } } })

/**
 * Throws unless exactly one surface is drawn, so each reading also proves that it is there.
 */
const surface = () => screen.UNSAFE_getByType(LiquidSurface).props.surface
const bottleY = () => screen.UNSAFE_getByType(VeluBottleSvg).props.snap.pivot.y

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  // The last test puts the app in the background; without this line that state would leak into
  // whatever runs after it.
  AppState.currentState = 'active'
})

describe('a backdrop', () => {
  // Levels count from the top: 60 % of 800 leaves 320, and of 1000 leaves 400. The waits lie on
  // both sides of `FILL_ANIM_MS`, and the 50 ms after the new size are too short for a second
  // fill.
  test('fills once, and stands at its level in any size', async () => {
    const onFilled = jest.fn()
    render(<VeluFillBackdrop color="#39FF14" targetPct={60} onFilled={onFilled} />)
    layOut(400, 800)
    await pass(700)
    expect(surface().levelY).toBeGreaterThan(330)
    expect(onFilled).not.toHaveBeenCalled()
    await pass(800)
    expect(surface().levelY).toBeCloseTo(320)
    layOut(400, 1000)
    await pass(50)
    expect(surface().levelY).toBeCloseTo(400)
    expect(onFilled).toHaveBeenCalledTimes(1)
  })

  test('moves on to another target from where it stands, and never above the brim', async () => {
    const onFilled = jest.fn()
    const backdrop = (targetPct: number) => <VeluFillBackdrop color="#39FF14" {...{ targetPct, onFilled }} />
    render(backdrop(50))
    layOut(400, 800)
    await pass(1500)
    screen.rerender(backdrop(120))
    // Between 300 and 400 the level has left its old place without starting again from the empty
    // 800 or jumping to the brim at 0.
    await pass(100)
    expect(surface().levelY).toBeLessThan(400)
    expect(surface().levelY).toBeGreaterThan(300)
    await pass(1400)
    expect(surface().levelY).toBeCloseTo(0)
    expect(onFilled).toHaveBeenCalledTimes(1)
  })

  test.each([
    ['#39FF14', 'dark'],
    ['#2B3A67', 'light'],
  ])('in %s covers the window’s edge, and makes the phone’s buttons %s', (color, style) => {
    render(<VeluFillBackdrop color={color} targetPct={50} />)
    expect(usePaintedEdgeStore.getState().painters).toBe(1)
    expect(screen.UNSAFE_getByType(NavigationBar).props.style).toBe(style)
    screen.unmount()
    expect(usePaintedEdgeStore.getState().painters).toBe(0)
  })

  const touch = (name: string, pageX: number) => fireEvent(screen.root, name, { nativeEvent: { pageX, pageY: 0 } })
  /** How far the surface dips below its level. */
  const waves = () => {
    // Only heights followed by another curve count. The lower corners of the body come after an
    // `L`, and would otherwise always be the deepest points. As y grows downwards, the largest one
    // is the lowest dip.
    const heights = [...surface().front.matchAll(/,([\d.]+) Q/g)].map(([, y]) => Number(y))
    return Math.max(...heights) - surface().levelY
  }

  test.each([
    [5, true],
    [6, false],
  ])('a touch that moves by %s px splashes: %s', async (moved, splashes) => {
    render(<VeluFillBackdrop color="#39FF14" targetPct={50} />)
    layOut(400, 800)
    // Long enough for the waves of the fill to die down, so that the splash is measured against a
    // calm surface.
    await pass(5000)
    const before = waves()
    touch('responderGrant', 0)
    touch('responderMove', moved)
    touch('responderRelease', moved)
    await pass(20)
    expect(waves() - before > 10).toBe(splashes)
  })
})

describe('a preview', () => {
  const show = (preview: ReactElement) => {
    const view = render(preview)
    layOut(100, 100)
    return view
  }

  test('waits unseen and at rest, then rises to its level', async () => {
    const { rerender } = show(<VeluLevelPreview fillPct={50} riseWhen={false} />)
    await pass(200)
    expect(screen.UNSAFE_queryByType(LiquidSurface)).toBeNull()
    expect(addListener).not.toHaveBeenCalled()
    rerender(<VeluLevelPreview fillPct={50} riseWhen />)
    await pass(1600)
    expect(surface().levelY).toBeCloseTo(50)
  })

  test('follows a changing level softly', async () => {
    const { rerender } = show(<VeluLevelPreview fillPct={10} smoothFill riseWhen />)
    await pass(4000)
    expect(surface().levelY).toBeCloseTo(90, 0)
    rerender(<VeluLevelPreview fillPct={80} smoothFill riseWhen />)
    await pass(1000)
    // The gap from 90 to 20 shrinks by a factor of e^−2.2 in a second: 70 becomes about 7.8, so
    // the level stands near 27.8. The precision of −1 allows 5 either way, which still rules out a
    // jump to 20.
    expect(surface().levelY).toBeCloseTo(20 + 70 * Math.exp(-2.2), -1)
  })

  test('in a copy of a banner it draws one still picture', async () => {
    show(
      <BannerPreviewContext value>
        <VeluLevelPreview fillPct={40} />
      </BannerPreviewContext>,
    )
    await pass(100)
    expect(surface()).toMatchObject({ levelY: 60, angleDeg: 0, back: '' })
    expect(addListener).not.toHaveBeenCalled()
  })
})

describe('a bottle', () => {
  test('fills from the bottom after a moment, then follows its level', async () => {
    const { rerender } = render(<AnimatedVeluBottle width={120} level={0.5} riseFromBottom />)
    await pass(300)
    expect(bottleY()).toBeGreaterThan(330)
    await pass(5000)
    expect(bottleY()).toBeCloseTo(fillYOf(0.5), 0)
    rerender(<AnimatedVeluBottle width={120} level={0.9} />)
    await pass(3000)
    expect(bottleY()).toBeCloseTo(fillYOf(0.9), 0)
  })

  test('drawn again, it goes on with its rise', () => {
    render(<AnimatedVeluBottle width={120} level={1} riseFromBottom riseStartedAt={Date.now() - 1350} riseRate={1} />)
    // Of the 1350 ms, the first 350 are the wait before the rise, which leaves one second at rate
    // 1: 332 − 233 × 0.63 is about 185. The fake clock stands still between the render and this
    // reading.
    expect(bottleY()).toBeCloseTo(332 - 233 * (1 - Math.exp(-1)), 0)
  })

  test('moves only while the app is in front', async () => {
    AppState.currentState = 'background'
    render(<AnimatedVeluBottle width={120} alwaysActive />)
    await pass(100)
    expect(addListener).not.toHaveBeenCalled()
    // A pending frame would count as a timer, so none has been asked for, even with
    // `alwaysActive`.
    expect(jest.getTimerCount()).toBe(0)
  })
})

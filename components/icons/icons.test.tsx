/*
 * Runs the banner icons and the pen stroke on a fake clock and compares what is rendered, mostly
 * as serialized snapshots taken while time passes. A small host component calls the hook and hands
 * its players to the card under test, so rerendering it with another index or front kind stands
 * for throwing a card away. Time moves only when a test advances it, so successive waits add up,
 * and the order of calls decides which part of the 5100 ms cycle is observed.
 */
import { act, render, screen } from '@testing-library/react-native'
import { useRef } from 'react'
import { AppState, StyleSheet, type View } from 'react-native'
import { Path } from 'react-native-svg'
import { HwShortcutIcon } from '@/components/icons/redrawn/HwShortcutIcon'
import { feedMotion, motionSensor } from '@/device/system/motion'
import { appBecomes } from '@/device/testing'
import { useAppReadyStore } from '@/stores/app/appReady'
import { BannerIcon } from './BannerIcon'
import { iconGroupOf, KINDS_BY_GROUP } from './iconGroups'
import { useBannerIcons } from './useBannerIcons'

jest.mock('@/device/system/motion', () => jest.requireActual('@/device/system/motion.web'))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

// `revealed` is set straight in the shared store, and a test may end in the background, so both
// are put back before the next one.
beforeEach(() => {
  jest.useFakeTimers()
  AppState.currentState = 'active'
  useAppReadyStore.setState({ revealed: true })
})

/**
 * Written at each render of `Card`, so that a test can read the hook's flag without its showing in
 * the picture.
 */
let hasSpun = false

/** One card, of `kind`, in a stack whose front card is of the kind `front`. */
function Card({ kind, front = kind, index = 0 }: { kind?: string; front?: string; index?: number }) {
  const icons = useBannerIcons(useRef<View>(null), index, front)
  hasSpun = icons.hasSpun
  return <BannerIcon players={icons.players} kind={kind} />
}

const picture = () => JSON.stringify(screen.toJSON())

/** Whether the card looks different at any moment of the coming time. */
async function movesWithin(ms: number) {
  const pictures = new Set([picture()])
  for (let passed = 0; passed < ms; passed += 100) {
    await pass(100)
    pictures.add(picture())
  }
  return pictures.size > 1
}

test.each([
  ['me_pet_album', 'circleSq'],
  ['me_milestone_100', 'bars'],
  ['me_milestone', undefined],
  [undefined, undefined],
])('the group of %s is %s', (kind, group) => expect(iconGroupOf(kind)).toBe(group))

// One kind stands for each group. With `undefined` no group's player runs, and the movement comes
// from the plus sign.
test.each([...Object.values(KINDS_BY_GROUP).map(([kind]) => kind), undefined])(
  'the icon of %s waits, makes its gesture and stands still',
  async kind => {
    render(<Card kind={kind} />)
    // The windows end at 400, 1700 and 2500 ms. The gesture runs from 500 to 1600, and the rewind
    // at 2600 stays outside.
    expect([await movesWithin(400), await movesWithin(1300), await movesWithin(800)]).toEqual([false, true, false])
  },
)

describe('the front icon', () => {
  test('plays from the end of the splash, every 5.1 s, and not in the background', async () => {
    useAppReadyStore.setState({ revealed: false })
    render(<Card kind="home_year_ago" />)
    expect(await movesWithin(2000)).toBe(false)
    expect(hasSpun).toBe(false)

    act(() => useAppReadyStore.getState().setRevealed())
    expect(await movesWithin(2700)).toBe(true)
    expect(hasSpun).toBe(true)
    // These windows run from 2700 to 5500 and on to 7900 ms after the reveal. The second play
    // begins at 5100, but its pause lasts until 5600.
    expect([await movesWithin(2800), await movesWithin(2400)]).toEqual([false, true])

    await appBecomes('background')
    expect(await movesWithin(6000)).toBe(false)
    expect(jest.getTimerCount()).toBe(0)
    await appBecomes('active')
    expect(await movesWithin(1000)).toBe(true)
  })

  // The times count from mounting and include the 500 ms pause. For the squares, the first move
  // ends at 650 and the next starts at 950, so 800 falls in the hold.
  test.each([
    ['in its pause', 'me_one_line', 200],
    ['between two moves', 'fixed:interview', 800],
    ['with its bars down', 'me_habits', 1000],
    ['being redrawn', 'me_gender', 900],
    ['filled', 'me_charge', 3000],
  ])('thrown away %s is at once as before its play, and stays so', async (_, kind, ms) => {
    render(<Card kind={kind} />)
    const atRest = picture()
    await pass(ms)
    screen.rerender(<Card kind={kind} front="me_memo" index={1} />)
    expect(picture()).toBe(atRest)
    // Longer than one period of 5100 ms, so a loop left running would show.
    expect(await movesWithin(6000)).toBe(false)
  })

  test('starts over for the next card of the same kind', async () => {
    render(<Card kind="me_memo" />)
    await pass(3000)
    screen.rerender(<Card kind="me_memo" index={1} />)
    // Without a restart the next play would come at 5100 ms, 2100 ms away. The new index changes
    // the loop's `turn`, so the gesture starts after 500 ms.
    expect(await movesWithin(1000)).toBe(true)
  })
})

describe('the liquid square', () => {
  const surface = () => {
    // Only host views have the string 'View' as their type. The first one with a transform is
    // taken, and its list must hold the shift second and the rotation third.
    const [layer] = screen.root.findAll(
      node => `${node.type}` === 'View' && !!StyleSheet.flatten(node.props.style)?.transform,
    )
    const [, { translateY }, { rotate }] = StyleSheet.flatten(layer?.props.style).transform
    return { y: translateY, degrees: Number.parseFloat(rotate) }
  }
  const hold = (x: number, y: number) => feedMotion?.({ accelerationIncludingGravity: { x, y, z: 0 } })

  test('is empty until it plays, then stays filled, and drains before it plays again', async () => {
    render(<Card kind="me_charge" />)
    const empty = surface().y
    const side = empty - 6
    await pass(5000)
    expect(surface().y).toBeCloseTo(0.4 * side)
    // A larger `y` is a lower surface. At 5200 ms, 100 ms into the second play, it is on its way
    // down; by 5500 it is empty, just before the pause ends at 5600.
    await pass(200)
    expect(surface().y).toBeGreaterThan(0.4 * side + 1)
    expect(surface().y).toBeLessThan(side)
    await pass(300)
    expect(surface().y).toBeCloseTo(empty)
  })

  test('wobbles until the device tells its tilt, and then stays level with the ground', async () => {
    render(<Card kind="me_charge" />)
    await pass(640)
    // A precision of -0.5 allows about 1.6 degrees either way.
    expect(surface().degrees).toBeCloseTo(20, -0.5)
    hold(7, -7)
    // 5740 ms is 140 ms into the second gesture, the same point as 640 in the first, so only the
    // tilt explains the new angle.
    await pass(5100)
    expect(surface().degrees).toBeCloseTo(-45, 0)
  })

  test('listens to the sensor only while its card is in front and can be seen', async () => {
    const remove = jest.fn()
    const addListener = jest.spyOn(motionSensor, 'addListener').mockReturnValue({ remove })
    render(<Card kind="me_charge" front="me_velu_low" />)
    // The card is mounted, but another kind is in front.
    await pass(100)
    expect(addListener).not.toHaveBeenCalled()
    screen.rerender(<Card kind="me_charge" index={1} />)
    await pass(100)
    expect([addListener.mock.calls.length, remove.mock.calls.length]).toEqual([1, 0])
    await appBecomes('background')
    expect(remove).toHaveBeenCalledTimes(1)
    addListener.mockRestore()
  })
})

test('the pen stroke writes itself once it is shown, stays, and begins again with a new key', async () => {
  const stroke = (show: boolean, playKey: number) => (
    <HwShortcutIcon size={31} color="#000" show={show} playKey={playKey} />
  )
  // No path is drawn before the stroke starts, hence 'all'. A finished stroke has offset 0, which
  // `??` lets through.
  const unwritten = () => screen.UNSAFE_queryByType(Path)?.props.strokeDashoffset ?? 'all'
  render(stroke(false, 0))
  await pass(1000)
  expect(unwritten()).toBe('all')
  screen.rerender(stroke(true, 0))
  await pass(600)
  // Half of the 1200 ms leaves half of the length 362; the precision allows about 16 units.
  expect(unwritten()).toBeCloseTo(181, -1.5)
  await pass(3000)
  expect(unwritten()).toBe(0)
  screen.rerender(stroke(true, 1))
  expect(unwritten()).toBe('all')
})

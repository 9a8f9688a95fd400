/*
 * Renders the signature editor and the archive against scripted server answers, then checks what
 * the user is told and which requests were sent. `answerRequests` maps a method and path to an
 * answer and returns the list of requests made, which the tests read afterwards. Timers are faked,
 * so `show` and `press` both end in `settle`, and a test has to await them before it looks at the
 * screen.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { drawStroke } from '@/components/handwriting/testing'
import { answerRequests, refusal } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { SignatureArchive } from './SignatureArchive'
import { SignatureFullscreenEditor } from './SignatureFullscreenEditor'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

const user = { id: 'U', name: '하늘' }
const entry = (id: string) => ({ id, data: { w: 20, h: 20, strokes: [[6, 6]] } })
/**
 * Moves the fake clock inside `act`, so that pending promises and the state updates they cause are
 * done before the next expectation.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(50))
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  return settle()
}

function show(view: ReactNode) {
  // A new client for each rendering keeps cached signatures of one test out of the next. Without
  // retries a failed query shows its error at once.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  render(<QueryClientProvider client={cache}>{view}</QueryClientProvider>)
  return settle()
}

describe('the editor', () => {
  /** From left to right. */
  const draw = (points: number) =>
    drawStroke('서명 쓰는 칸', Array.from({ length: points }, (_, at) => [10 * at, 50]).flat())
  async function open(answer: unknown) {
    const onClose = jest.fn()
    const requests = answerRequests({ 'POST /me/signatures': answer })
    await show(<SignatureFullscreenEditor visible isFirstSignature onClose={onClose} />)
    return { onClose, requests }
  }

  test.each([
    ['N', '앞으로 편지에 이 서명을 써요'],
    ['A', '사용하려면 썸네일을 눌러 선택해 주세요'],
  ])('with %s in use after saving, says %s', async (activeId, said) => {
    const { onClose } = await open({ user, signatures: [entry('N'), entry('A')], activeId })
    draw(8)
    await press('사용하기')
    expect(getToast()?.message).toBe(`서명을 보관함에 저장했어요\n${said}`)
    expect(onClose).toHaveBeenCalled()
  })

  // The first case has 1 + 6 = 7 points, one short of the minimum of 8. The second has 41 strokes
  // of one point, enough points but more than a signature may hold.
  test.each([
    [[1, 6], '서명을 조금 더 써 주세요'],
    [Array(41).fill(1), '서명이 너무 복잡해요'],
  ])('refuses strokes of %j points', async (strokes, said) => {
    const { requests } = await open({})
    for (const points of strokes) draw(points)
    await press('사용하기')
    expect(getToast()?.message).toContain(said)
    expect(requests).toEqual([])
  })

  test('keeps the strokes when saving fails, and reads them sideways once turned', async () => {
    const { onClose, requests } = await open(refusal(500, 'down'))
    draw(8)
    // This longer stroke is undone below. Were it kept, its 30 points would span 290 and the width
    // sent would not be 82, which is 70 for the eight points plus 6 on either side.
    draw(30)
    await press('한 획 지우기')
    await press('사용하기')
    expect(getToast()?.message).toContain('저장에 실패했어요')
    await press('가로로 쓰기')
    await press('사용하기')
    // Nothing is drawn between the two attempts, so the second body proves that the strokes
    // outlived the failure. Turned, width and height change places and the stroke runs from y 76
    // up to 6.
    expect(requests.map(({ body }) => body)).toMatchObject([
      { signature: { w: 82, h: 13 } },
      { signature: { w: 13, h: 82, strokes: [[6, 76, 6, 66, 6, 56, 6, 46, 6, 36, 6, 26, 6, 16, 6, 6]] } },
    ])
    expect(onClose).not.toHaveBeenCalled()
  })
})

describe('the archive', () => {
  test('leads with the signature in use, and its viewer follows the list until it is empty', async () => {
    // `list` reads this anew at each answer, so a deletion shows in whatever is fetched later.
    let ids = ['A', 'B', 'C']
    const list = () => ({ user, signatures: ids.map(entry), activeId: 'C' })
    const without = (gone: string) => () => {
      ids = ids.filter(id => id !== gone)
      return list()
    }
    const requests = answerRequests({
      'GET /me/signatures': list,
      ...Object.fromEntries(ids.map(id => [`DELETE /me/signatures/${id}`, without(id)])),
    })
    await show(<SignatureArchive />)
    screen.getByRole('button', { name: '서명 1, 사용 중' })
    // C is in use and comes first, so the order is C, A, B and the third is B. Once B is gone the
    // viewer falls back to A, the second of two.
    await press('서명 3')
    await press('삭제')
    screen.getByText('2 / 2')
    await press('삭제')
    expect(screen.getByRole('button', { name: '지금 사용 중인 서명이에요' })).toBeDisabled()
    expect(screen.queryByText('1 / 1')).toBeNull()
    await press('삭제')
    expect(screen.queryByRole('button', { name: '닫기' })).toBeNull()
    screen.getByText('아직 보관함에 저장된 서명이 없어요')
    // Takes the last letter of each DELETE call; other calls don't match and are dropped by
    // `flatMap`.
    expect(requests.flatMap(({ call }) => /DELETE .*(.)$/.exec(call)?.[1] ?? [])).toEqual(['B', 'A', 'C'])
  })

  test("that can't be loaded doesn't claim to be empty", async () => {
    answerRequests({})
    await show(<SignatureArchive />)
    expect(screen.queryByText('아직 보관함에 저장된 서명이 없어요')).toBeNull()
    // Replaces the empty script, under which the list had no answer, so that the retry succeeds.
    answerRequests({ 'GET /me/signatures': { signatures: [entry('A')], activeId: 'A' } })
    await press('다시 시도')
    screen.getByRole('button', { name: '서명 1, 사용 중' })
  })
})

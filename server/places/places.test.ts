/*
 * Runs the place search and the reverse lookup as a signed-in user, then checks the district table
 * directly. One service and one user are shared by the cases here.
 */
import { type TestService, testService } from '@/server/testing'
import type { Member } from '@/server/testMembers'
import { DISTRICTS, placeAt } from './places'

let service: TestService
let user: Member
beforeAll(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterAll(() => service.close())

// The order counts too. "남산" starts a word of the tower's name, so that comes first; "경남 산청군"
// follows because it holds "남산" once its space is gone.
test.each([
  ['속초', ['강원 속초시', '속초 해변', '영금정', '설악산']],
  [' 속초해변 ', ['속초 해변']],
  ['부산 강서', ['부산 강서구']],
  ['우리 집 앞', []],
  ['남산', ['남산서울타워', '경남 산청군']],
])('a search for "%s"', async (q, names) => {
  const { body } = await user.call('GET', `/places/search?q=${encodeURIComponent(q)}`)
  expect(body).toMatchObject({ provider: '연습 장소', places: names.map(name => ({ name })) })
})

// Tokyo is a valid position but over 60 km from every known spot, hence null; latitude 91 and a
// missing longitude fail the query's schema.
test.each([
  ['lat=37.5415&lng=127.05', 200, '서울 성동구'],
  ['lat=37.5446&lng=127.0559', 200, '서울 성동구'],
  ['lat=36.5&lng=127.27', 200, '세종시'],
  ['lat=35.68&lng=139.69', 200, null],
  ['lat=91&lng=127', 400, undefined],
  ['lat=37', 400, undefined],
])('the place at %s', async (query, status, place) => {
  const answer = await user.call('GET', `/places/reverse?${query}`)
  expect([answer.status, answer.body.place]).toEqual([status, place])
})

// Looks each district up at its own office, so two that share a name or a spot would make the set
// smaller.
test('every district has a code, a name and a spot of its own', () => {
  expect(new Set(DISTRICTS.map(({ code }) => code)).size).toBe(DISTRICTS.length)
  expect(new Set(DISTRICTS.map(placeAt)).size).toBe(DISTRICTS.length)
})

/*
 * Checks which text the face shows. Seed 42 picks entries 8 and 17 of birthday.b, so reordering
 * that list or changing the seeded choice breaks the first case.
 */
import { render, screen } from '@testing-library/react-native'
import { birthday } from '@/data/cards/lines/celebrations'
import { CardMessageFace } from './CardMessageFace'

test.each([
  ['a known occasion shows the two lines of its letter', 'birthday', `${birthday.b[8]}\n${birthday.b[17]}`],
  ['an unknown one shows the tagline of the card it is drawn as', 'halloween', '오늘은 당신의 날이에요'],
])('%s', async (_, event, message) => {
  await render(<CardMessageFace event={event} art="unknown" seed="42" w={300} />)
  expect(screen.getByText(message)).toBeTruthy()
})

/*
 * Shows the letter sample bare, with no `Screen` around it.
 */
import { LetterSample } from '@/components/dev/LetterSample'

export default function DevLetterScreen() {
  return <LetterSample />
}

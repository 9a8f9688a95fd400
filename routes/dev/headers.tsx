/*
 * Shows the header samples bare, with no `Screen` around them.
 */
import { HeaderSamples } from '@/components/dev/HeaderSamples'

export default function DevHeadersScreen() {
  return <HeaderSamples />
}

/*
 * Shows the introduction, which `IntroBody` draws in full.
 */
import { IntroBody } from '@/components/onboarding/intro/IntroBody'

export default function Intro() {
  return <IntroBody />
}

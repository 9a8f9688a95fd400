/*
 * Shows the onboarding intro as a settings page, in preview mode.
 */
import { IntroBody } from '@/components/onboarding/intro/IntroBody'

export default function OnboardingPreview() {
  return <IntroBody preview />
}

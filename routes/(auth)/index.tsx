import { IntroBody } from '../../components/onboarding/IntroBody'

export default function Intro() {
  return <IntroBody />
}

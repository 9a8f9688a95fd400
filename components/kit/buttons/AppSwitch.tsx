import { Switch, type SwitchProps } from 'react-native'
import { SPARKLE_COLOR } from '@/components/kit/theme'

const SWITCH_ON_COLOR = SPARKLE_COLOR

const COLORS = {
  trackColor: { true: SWITCH_ON_COLOR, false: '#C7C7CC' },
  thumbColor: '#FFFFFF',
  // What a browser calls the thumb of a switch that is on.
  activeThumbColor: '#FFFFFF',
}

/** The platform's switch in the app's colours. On a phone it knows no `aria-label`. */
export function AppSwitch(props: SwitchProps) {
  return <Switch {...COLORS} accessibilityLabel={props['aria-label']} {...props} />
}

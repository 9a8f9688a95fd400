/*
 * Shows the front icon sample of the `kind` named in the route, or all the icon samples without
 * one.
 */
import { useLocalSearchParams } from 'expo-router'
import { FrontIconSample, IconSamples } from '@/components/dev/IconSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevIconsScreen() {
  const { kind } = useLocalSearchParams<{ kind?: string }>()
  return <Screen>{kind ? <FrontIconSample kind={kind} /> : <IconSamples />}</Screen>
}

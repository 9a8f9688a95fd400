/*
 * Shows a shelf of bottles when the route asks for one, and the liquid samples otherwise.
 */
import { useLocalSearchParams } from 'expo-router'
import { BottleShelf, LiquidSamples } from '@/components/dev/LiquidSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevLiquidScreen() {
  const { bottles, width = '60' } = useLocalSearchParams<{ bottles?: string; width?: string }>()
  // Parameters arrive as text: `bottles=3` alone gives a count of 3 and a width of 60.
  return <Screen>{bottles ? <BottleShelf count={Number(bottles)} width={Number(width)} /> : <LiquidSamples />}</Screen>
}

import { NavigationBar } from 'expo-navigation-bar'
import { useEffect } from 'react'
import { isDarkHex } from '@/domain/wallet/veluColor'
import { usePaintedEdgeStore } from '@/stores/look/paintedEdge'
import { useScreenFocused } from './active'

/**
 * Stands in what paints down to the window's edge. While it is in front, no strip covers the colour there, and the phone's
 * own buttons stand out from it.
 */
export function PaintedEdge({ color }: { color: string }) {
  const isInFront = useScreenFocused()
  const paint = usePaintedEdgeStore(store => store.paint)
  useEffect(() => (isInFront ? paint() : undefined), [isInFront, paint])
  return isInFront && <NavigationBar style={isDarkHex(color) ? 'light' : 'dark'} />
}

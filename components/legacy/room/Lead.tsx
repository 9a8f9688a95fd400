import { StyleSheet } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/** Says under the title what a page of the last room is for. */
export function Lead({ children }: { children: string }) {
  const { soil } = useColors()
  return <Text style={[styles.lead, { color: soil[700] }]}>{children}</Text>
}

const styles = StyleSheet.create({ lead: { fontSize: 16, lineHeight: 25 } })

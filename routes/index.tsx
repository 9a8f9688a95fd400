/*
 * Shows a single line of greeting text at the root route.
 */
import { Text } from 'react-native'

export default function Index() {
  return <Text>안녕</Text>
}

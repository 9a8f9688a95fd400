/*
 * Shows a fixed notice about legal effect: a lead, the cards, and a disclaimer in a shaded box.
 * The page itself fetches nothing.
 */
import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { Lead } from '@/components/legacy/room/Lead'
import { LegalCards } from '@/components/legacy/wills/LegalCards'

export default function LegalNoticeScreen() {
  // Colors come from a hook and so are added during render; the style sheet at the end is built
  // once at load and holds only sizes.
  const { soil } = useColors()
  return (
    <HeaderScreen title="법적 효력 안내" back="유산">
      <Lead>법적 효력을 위한 변호·공증 서비스는 곧 연계할 예정이에요.</Lead>
      <LegalCards />
      <View style={[styles.box, { backgroundColor: soil[75] }]}>
        <Text style={[styles.disclaimer, { color: soil[700] }]}>
          본 안내는 일반적인 정보이며 법률 자문이 아니에요. 변호·공증 서비스는 연계되는 대로 앱에서 안내해 드려요.
        </Text>
      </View>
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({
  box: { padding: vs(16), borderRadius: radius.lg },
  disclaimer: { fontSize: 13, lineHeight: 20 },
})

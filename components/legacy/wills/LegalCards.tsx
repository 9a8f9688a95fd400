/*
 * Shows four fixed cards about wills in law, side by side in a row that scrolls. Each entry of the
 * constant list becomes a square card with a title, a text and a picture, and the row receives
 * them as keyed views.
 */
import { StyleSheet, View } from 'react-native'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { pv, vs } from '@/components/kit/scale'
import { PeekingRow } from '@/components/kit/scrolling/PeekingRow'
import { SQUARE_CARD, SQUARE_CARD_ROW } from '@/components/kit/scrolling/squareCards'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

const ICON_HEIGHT = vs(102)

/**
 * `ratio` is the picture's width divided by its height. Each `require` is written out in full
 * because Metro resolves the path when it bundles and can't follow a computed one.
 */
const CARDS = [
  {
    title: '벨루가 하는 일',
    body: '본인인증된 계정으로 봉인하면 내용과 봉인한 시각이 함께 기록돼요. 그 기록만으로 법적 효력이 생기지는 않아요.',
    icon: require('@/assets/images/icons/legal/legal-icon-leaf.png'),
    ratio: 133 / 153,
  },
  {
    title: '자필증서 유언',
    body: '민법상 자필증서 유언은 전문·날짜·주소·성명을 직접 쓰고 날인해야 효력이 있어요. 앱에 쓴 글만으로는 이 요건을 대신하지 못해요.',
    icon: require('@/assets/images/icons/legal/legal-icon-handwritten.png'),
    ratio: 172 / 153,
  },
  {
    title: '녹음 유언',
    body: '녹음 유언은 취지·성명·날짜를 말하고 증인이 정확함을 구술해야 해요. 요건에 맞게 남기도록 돕는 기능을 준비 중이에요.',
    icon: require('@/assets/images/icons/legal/legal-icon-recording.png'),
    ratio: 219 / 153,
  },
  {
    title: '변호·공증 서비스',
    body: '공정증서 유언(공증)이 가장 확실해요. 봉인한 내용을 바탕으로 변호사 검토와 공증까지 이어 주는 서비스를 제공할 예정이에요.',
    icon: require('@/assets/images/icons/legal/legal-icon-notary.png'),
    ratio: 152 / 153,
  },
]

/** What a sealed will can do in law, and what it can't. */
export function LegalCards() {
  const { card, soil } = useColors()
  // The title doubles as the key, so no two cards may share one. All pictures have the same height
  // and differ in width: at a height of 102, a ratio of 172 / 153 gives 114.67, rounded to 115.
  const items = CARDS.map(({ title, body, icon, ratio }) => ({
    key: title,
    view: (
      <View style={[SQUARE_CARD, { backgroundColor: card }]}>
        <View style={styles.texts}>
          <Text role="heading" style={[styles.title, { color: soil[900] }]}>
            {title}
          </Text>
          <Text style={[styles.body, { color: soil[700] }]}>{body}</Text>
        </View>
        <ThemedImage source={icon} style={{ height: ICON_HEIGHT, width: Math.round(ICON_HEIGHT * ratio) }} />
      </View>
    ),
  }))
  // Nothing in it takes the focus, so the row must: the arrow keys then scroll it.
  return <PeekingRow {...SQUARE_CARD_ROW} items={items} tabIndex={0} />
}

const styles = StyleSheet.create({
  texts: { gap: pv(10), marginBottom: pv(12) },
  title: { fontSize: 22, lineHeight: 30, fontWeight: 700, letterSpacing: -0.4 },
  body: { fontSize: 15, lineHeight: 23 },
})

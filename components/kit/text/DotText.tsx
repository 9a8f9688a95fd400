import { Fragment } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { keyedTexts } from '@/domain/keyedTexts'
import { Text } from './Text'

const BESIDE_SPACE = 3

/** A note whose parts are set apart by middle dots, with the same room on both sides of each. */
export function DotText({ text, style, gap = 4 }: { text: string; style: StyleProp<TextStyle>; gap?: number }) {
  const pieces = text.split('·')
  const gapBefore = (place: number) =>
    gap + (/\s·|·\s/.test(`${pieces[place - 1]}·${pieces[place]}`) ? BESIDE_SPACE : 0)
  return (
    <View style={styles.row}>
      {keyedTexts(pieces).map(({ key, text: piece }, place) => (
        <Fragment key={key}>
          {place > 0 && <Text style={[style, { marginHorizontal: gapBefore(place) }]}>·</Text>}
          <Text style={style}>{piece.trim()}</Text>
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' } })

/*
 * Puts a heading and reading advice above the pager of paragraphs. `line` and `style` are used
 * here, and the remaining props go to the pager untouched.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { type PagerProps, VoiceScriptPager } from './VoiceScriptPager'

const GUIDE =
  '한 문단(약 30초)만 읽어도 괜찮아요.\n더 자연스러운 목소리를 원하면 옆으로 넘겨 2~3문단(1~2분)까지 이어서 읽어 주세요.'

/** The paragraph to read aloud, under a line that says what to do with it. */
export function ScriptCard({ line, style, ...pager }: PagerProps & { line: string; style: StyleProp<ViewStyle> }) {
  const { soil, stone } = useColors()
  // Built once because both branches below show it.
  const head = (
    <View style={[styles.head, { borderColor: soil[100] }]}>
      <Text style={[styles.line, { color: soil[900] }]}>{line}</Text>
      <Text style={[styles.guide, { color: stone[500] }]}>{GUIDE}</Text>
    </View>
  )
  // With `onPressPage`, the head answers a tap just as the pages do. Without it the head is left
  // bare, so that it isn't announced as a button that does nothing.
  return (
    <View style={style}>
      {pager.onPressPage ? (
        <Pressable role="button" onPress={pager.onPressPage}>
          {head}
        </Pressable>
      ) : (
        head
      )}
      <VoiceScriptPager {...pager} />
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: pv(6), marginBottom: pv(18), paddingBottom: pv(16), borderBottomWidth: 1 },
  line: { fontSize: 16, lineHeight: 24, fontWeight: 600 },
  guide: { fontSize: 13, lineHeight: 19 },
})

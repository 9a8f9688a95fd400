import { StyleSheet, View } from 'react-native'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { Text } from '@/components/kit/text/Text'
import { fonts, homeBgOf, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { StatsSummary } from '@/domain/records/home/banner'

/** Figures, and the lines that tell what they mean. A line wraps only between its words. */
function Passage({ figures, lines }: { figures: number[]; lines: string[] }) {
  const { soil } = useColors()
  // The figures are hidden from screen readers, since the lines say the same numbers. Each line is
  // read as one element though every word is a text of its own, which is what lets the row wrap
  // between words only. Lines and words are their own keys, so none may occur twice within its
  // passage or line.
  return (
    <View style={styles.passage}>
      <Text aria-hidden style={[styles.figures, { color: soil[900] }]}>
        {figures.map(grouped).join(' · ')}
      </Text>
      {lines.map(line => (
        <View key={line} accessible style={styles.line}>
          {line.split(' ').map(word => (
            <DigitTightText key={word} text={word} style={[styles.word, { color: soil[700] }]} />
          ))}
        </View>
      ))}
    </View>
  )
}

/** The end of home for those who run the service: how many letters it keeps. */
export function OwnerStats({ stats }: { stats: StatsSummary }) {
  // The last two counts may be absent and then show as 0.
  const { totalLetters, createdToday, sentToday, pendingLetters = 0, savedLetters = 0 } = stats
  return (
    <View style={[styles.block, { backgroundColor: homeBgOf(useColors()) }]}>
      <Passage
        figures={[totalLetters]}
        lines={[
          '벨루는',
          '사용자들의 진심이 담긴',
          `총 ${grouped(totalLetters)}개의 편지를 안전하게`,
          '보관하고 있어요',
        ]}
      />
      <Passage
        figures={[createdToday, sentToday]}
        lines={[
          '오늘,',
          `${grouped(createdToday)}개의 편지가 만들어졌고`,
          `${grouped(sentToday)}개의 편지가 소중한 사람들에게 전달되었습니다`,
        ]}
      />
      <Passage
        figures={[pendingLetters, savedLetters]}
        lines={[
          '지금,',
          `${grouped(pendingLetters)}개의 편지가 전해질 날을 기다리고 있고`,
          `${grouped(savedLetters)}개의 편지가 저장된 채 도착일을 기다려요`,
        ]}
      />
      <View style={styles.footer}>
        <CopyrightFooter />
      </View>
    </View>
  )
}

/**
 * `columnGap` stands in for the spaces that splitting a line into words takes away.
 */
const styles = StyleSheet.create({
  block: { marginTop: pv(24), paddingHorizontal: hs(28) },
  passage: { marginTop: pv(56) },
  figures: { fontFamily: fonts.letter, fontSize: fv(64), lineHeight: fv(76), marginBottom: pv(12) },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: vs(6) },
  word: { fontFamily: fonts.letter, fontSize: fv(22), lineHeight: fv(34), letterSpacing: -1.3 },
  footer: { alignItems: 'flex-start', marginTop: pv(24) },
})

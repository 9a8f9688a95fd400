/*
 * Shows the kit's controls on one page, with enough state behind them to be tried out. A single
 * index is shared by both segment toggles and the filter chips. The switch state belongs to the
 * first switch alone, and a counter makes the expanding content start over.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { MailFilterChip, useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { ExpandIn } from '@/components/kit/motion/ExpandIn'
import { vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { Field } from './Field'
import { Sample } from './Sample'

/**
 * A name's place in the list is both the index that selects its chip and the count handed to it,
 * so the three chips get 0, 1 and 2. The names are keys as well and must differ.
 */
const FILTERS = ['받은', '보낸', '보낼']
/**
 * Twenty lines with a line height of 40 come to about 800, four times the list's greatest height
 * of 200, so the list has plenty to scroll. The number in each line keeps the keys apart.
 */
const LINES = Array.from({ length: 20 }, (_, i) => `${i + 1}번째 줄이에요`)

export function ControlSamples() {
  const colors = useColors()
  // Made once here and handed on, so that the row and its chips draw from the same styles.
  const chips = useMailChipStyles()
  const [index, setIndex] = useState(0)
  const [isOn, setOn] = useState(true)
  // Used as a key: when it goes from 1 to 2, React drops the old content and mounts it anew, which
  // rendering again with the same key wouldn't do.
  const [expansions, setExpansions] = useState(1)
  const text = { fontSize: 16, lineHeight: 40, color: colors.soil[700] }
  // The two locked switches have a fixed value and no change handler, so one stays on and the
  // other off whatever the first one does.
  return (
    <>
      <Sample name="SegmentToggle">
        <SegmentToggle labels={['편지', '음악 편지']} index={index} onChange={setIndex} />
        <SegmentToggle labels={['받은 편지', '보낸 편지']} index={index} onChange={setIndex} scale={1.2} tension />
      </Sample>
      <Sample name="MailFilterChip">
        <View role="radiogroup" aria-label="편지 종류" collapsable={false} style={chips.filterRowInner}>
          {FILTERS.map((name, i) => (
            <MailFilterChip
              key={name}
              s={chips}
              chipLabel={name}
              count={i}
              active={i === index}
              onPress={() => setIndex(i)}
            />
          ))}
        </View>
      </Sample>
      <Sample name="AppSwitch">
        <View style={styles.row}>
          <AppSwitch aria-label="알림 받기" value={isOn} onValueChange={setOn} />
          <AppSwitch aria-label="켜진 채 잠김" value disabled />
          <AppSwitch aria-label="꺼진 채 잠김" value={false} disabled />
        </View>
      </Sample>
      <Sample name="Spinner, BusyLabel">
        <View style={styles.row}>
          <Spinner />
          <Spinner size={40} color={colors.soil[900]} />
          <BusyLabel label="편지를 펼치는 중이에요" textStyle={{ color: colors.soil[600] }} />
        </View>
      </Sample>
      <Sample name="Field">
        <Field label="이름" placeholder="어떻게 부를까요?" hint="편지에 적히는 이름이에요" />
      </Sample>
      <Sample name="ExpandIn">
        <UnderlineButton onPress={() => setExpansions(count => count + 1)}>다시 펼치기</UnderlineButton>
        <ExpandIn key={expansions}>
          <View style={[styles.card, { backgroundColor: colors.card }]}>
            <Text style={text}>제자리로 자라나는 내용이에요</Text>
          </View>
        </ExpandIn>
      </Sample>
      <Sample name="ShadowScrollView">
        <ShadowScrollView style={[styles.list, { backgroundColor: colors.card }]}>
          {LINES.map(line => (
            <Text key={line} style={text}>
              {line}
            </Text>
          ))}
        </ShadowScrollView>
      </Sample>
    </>
  )
}

/**
 * Without `maxHeight` the list could grow to the height of its lines and would have nothing left
 * to scroll.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(20) },
  card: { borderRadius: radius.lg, padding: vs(20) },
  list: { maxHeight: 200, paddingHorizontal: vs(20) },
})

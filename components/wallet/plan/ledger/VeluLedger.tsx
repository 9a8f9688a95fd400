/*
 * Shows the balance and the totals of a period, and unfolds a trend, bars and details beneath them
 * step by step. The chosen unit selects the query; its answer feeds the summary and each open
 * section. Sections open once the parent is ready and figures are there, and showMore moves one
 * step further each time. Each section has its own Collapse, so a new one unfolds without moving
 * those above it again.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, radius, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { VeluStats, VeluStatsUnit } from '@/domain/records/wallet/velu'
import { veluStatsQuery } from '@/services/wallet/veluStats'
import { Collapse } from './Collapse'
import { LedgerBars } from './LedgerBars'
import { LedgerDetails } from './LedgerDetails'
import { TrendArea } from './TrendArea'

/**
 * The chip names the unit on its button, and the period is the phrase that the summary and the
 * details put into their texts.
 */
const UNITS = { day: { chip: '일별', period: '최근 7일' }, week: { chip: '주별', period: '최근 8주' } }
const UNKNOWN = '–'
const OPENING_MS = 450
/**
 * Counted from the mounting of TrendArea. The first wait is longer than OPENING_MS, so the trend
 * starts to draw after its box has unfolded.
 */
const TREND_AFTER_MS = { opening: 600, otherUnit: 1000 }

function UnitChip({ unit, isActive, onPress }: { unit: VeluStatsUnit; isActive: boolean; onPress: () => void }) {
  const { card, soil, stone } = useColors()
  return (
    <BounceChip active={isActive}>
      <Pressable
        role="radio"
        aria-checked={isActive}
        hitSlop={6}
        onPress={onPress}
        style={[styles.chip, { backgroundColor: isActive ? soil[900] : soil[25] }]}
      >
        <Text style={[styles.small, styles.strong, { color: isActive ? card : stone[500] }]}>{UNITS[unit].chip}</Text>
      </Pressable>
    </BounceChip>
  )
}

/**
 * Without stats the labels stay and the figures become dashes, so the card has its summary in
 * place before the answer arrives.
 */
function Summary({ stats, period }: { stats?: VeluStats; period: string }) {
  const { card, soil, stone } = useColors()
  const label = [styles.small, { color: stone[500] }]
  const balance = [styles.balance, { color: soil[900] }]
  const total = [styles.total, { color: soil[900] }]
  return (
    <View style={styles.summary}>
      <View>
        <Text style={label}>지금 벨루</Text>
        <View style={styles.figure}>
          {stats && <OdometerText value={stats.balance} fade={card} style={balance} />}
          <Text style={balance}>{stats ? ' ml' : UNKNOWN}</Text>
        </View>
      </View>
      <View style={styles.totals}>
        <Text style={label}>{period}</Text>
        <Text style={total}>{stats ? `+${grouped(stats.totals.earned)}` : UNKNOWN}</Text>
        <Text style={total}>{stats ? `−${grouped(stats.totals.spent)}` : UNKNOWN}</Text>
      </View>
    </View>
  )
}

/**
 * The visible words are the same for each step, so the label tells a screen reader what will open
 * next.
 */
function MoreRow({ label, onPress }: { label: string; onPress: () => void }) {
  const { stone } = useColors()
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.more}>
      <FontIcon name="chevron-down" size={vs(16)} color={stone[500]} />
      <Text style={[styles.small, { color: stone[500] }]}>더 보기</Text>
    </Pressable>
  )
}

/** Earning and spending at a glance. It opens its trend once it is `ready`, and more at each request; nothing folds again. */
export function VeluLedger({ ready }: { ready: boolean }) {
  const { card, soil } = useColors()
  // The unit that was asked for, while stats.unit is the one that the figures belong to. The two
  // differ while a new answer is loading.
  const [unit, setUnit] = useState<VeluStatsUnit>('day')
  // Tells TrendArea which wait to use when it is mounted anew.
  const [hasSwitched, setSwitched] = useState(false)
  // Moves only from trend to bars to details. Each later step keeps the earlier sections on the
  // screen.
  const [shown, setShown] = useState<'trend' | 'bars' | 'details'>('trend')
  // Keeping the previous answer matters for the layout: without it stats would be undefined during
  // a switch, isOpen would turn false, and every section would vanish and have to unfold again.
  const { data: stats } = useQuery({ ...veluStatsQuery(unit), placeholderData: keepPreviousData })
  const { period } = UNITS[unit]
  const isOpen = ready && !!stats

  const choose = (chosen: VeluStatsUnit) => {
    setUnit(chosen)
    // A switch made before the card has opened leaves this false, so the trend still gets the wait
    // that goes with the opening.
    setSwitched(isOpen)
  }
  // Does nothing while the card is closed. From the trend it opens the bars, from the bars the
  // details, and at the details it sets the same value again. The summary, the trend, the bars and
  // the rows for more all call it. The large areas are kept out of accessibility focus because
  // MoreRow offers the same step as a proper button.
  const showMore = () => isOpen && setShown(shown === 'trend' ? 'bars' : 'details')
  // Keyed by the answer's unit: only figures of another unit are drawn anew.
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <View style={[styles.head, { borderBottomColor: soil[100] }]}>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          벨루 가계부
        </Text>
        <View role="radiogroup" aria-label="기간" collapsable={false} style={styles.chips}>
          <UnitChip unit="day" isActive={unit === 'day'} onPress={() => choose('day')} />
          <UnitChip unit="week" isActive={unit === 'week'} onPress={() => choose('week')} />
        </View>
      </View>
      <Pressable accessible={false} tabIndex={-1} onPress={showMore}>
        <Summary stats={stats} period={period} />
      </Pressable>
      {isOpen && (
        <Collapse duration={OPENING_MS}>
          {stats.buckets.length > 1 && (
            <Pressable accessible={false} tabIndex={-1} onPress={showMore}>
              <TrendArea
                key={stats.unit}
                buckets={stats.buckets}
                waitMs={TREND_AFTER_MS[hasSwitched ? 'otherUnit' : 'opening']}
              />
            </Pressable>
          )}
          {shown === 'trend' && <MoreRow label="일별 얻고 쓴 벨루 막대 그래프 더 보기" onPress={showMore} />}
        </Collapse>
      )}
      {isOpen && shown !== 'trend' && (
        <Collapse>
          <LedgerBars key={stats.unit} stats={stats} onPick={showMore} />
          {shown === 'bars' && <MoreRow label="상세 내역 더 보기" onPress={showMore} />}
        </Collapse>
      )}
      {isOpen && shown === 'details' && (
        <Collapse>
          <LedgerDetails key={stats.unit} stats={stats} period={period} />
        </Collapse>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: hs(20), paddingVertical: pv(16), borderRadius: radius.lg, ...CARD_SHADOW },
  head: { flexDirection: 'row', alignItems: 'center', paddingBottom: pv(14), borderBottomWidth: 1 },
  title: { flex: 1, fontSize: fv(18), fontWeight: 600 },
  chips: { flexDirection: 'row', gap: vs(6) },
  chip: { paddingHorizontal: vs(14), paddingVertical: vs(7), borderRadius: radius.full },
  small: { fontSize: fv(13), lineHeight: fv(18) },
  strong: { fontWeight: 600 },
  summary: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: pv(16) },
  figure: { flexDirection: 'row', alignItems: 'center', marginTop: pv(4) },
  balance: { fontFamily: fonts.display, fontSize: fv(32) },
  totals: { alignItems: 'flex-end' },
  total: { marginTop: pv(2), fontSize: fv(16), lineHeight: fv(21), fontWeight: 600 },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(4),
    height: pv(40),
  },
})

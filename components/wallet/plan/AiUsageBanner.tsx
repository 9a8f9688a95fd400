/*
 * Shows the gathered AI usage as a banner with a rolling number and a gauge, and opens a sheet
 * with the details. The usage comes from one query, which feeds both the banner and the sheet and
 * is fetched again at each opening. The sheet opens by a press or, if asked for, once by itself
 * shortly after the usage is known. Both ways run through the same function, so an early press
 * also cancels the automatic opening.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { makeStyles, useBannerSizes } from '@/components/kit/notices/bannerStyles'
import { hs, pv } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { SpokenText } from '@/components/kit/text/SpokenText'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { AiUsage } from '@/domain/records/wallet/velu'
import { gaugeOf } from '@/domain/wallet/aiGauge'
import { useAiUsage } from '@/services/writing/aiUsageQueries'
import { AiUsageSheet } from './AiUsageSheet'
import { GAUGE_ROLL, Gauge } from './Gauge'

/**
 * Counted from when the banner is mounted, not from when the usage arrives, so a slow answer
 * doesn't add to the wait.
 */
const MOVES_AFTER_MS = 1000
const AUTO_OPEN_MS = 700

function UsageCard({ usage, movesAt, onPress }: { usage: AiUsage; movesAt: number; onPress: () => void }) {
  const colors = useColors()
  const look = makeStyles(colors)
  const { itemH, paddingRight } = useBannerSizes()
  // Fixed at the card's first render, which comes only once there is usage. An answer after 300 ms
  // leaves a delay of 700; one after 1500 ms gives 0, where the clamp prevents a negative delay.
  // The number and the gauge both take it, so they start together.
  const [delay] = useState(() => Math.max(0, movesAt - Date.now()))
  const { shownMl, ratio } = gaugeOf(usage)
  return (
    <PressCard onPress={onPress} style={[look.card, styles.card]}>
      <View style={[look.row, { paddingRight }]}>
        <View style={[styles.copy, { height: itemH }]}>
          <Text numberOfLines={1} style={[look.copy, styles.shrinking]}>
            {'AI 글쓰기 도움 ·\u00A0'}
          </Text>
          <SpokenText>벨루</SpokenText>
          <OdometerText value={shownMl} delay={delay} style={look.copy} {...GAUGE_ROLL} />
          <Text style={look.copy}>{` / ${grouped(usage.maxMl)}ml`}</Text>
        </View>
        <View style={look.btn}>
          <Text style={look.btnTxt}>자세히</Text>
        </View>
      </View>
      <View style={styles.gauge}>
        <Gauge ratio={ratio} track={colors.soil[25]} startDelay={delay} />
      </View>
    </PressCard>
  )
}

/** How much AI help has gathered since it was last paid for. Nothing where it isn't counted. */
export function AiUsageBanner({ autoOpen = false }: { autoOpen?: boolean }) {
  const [isOpen, setOpen] = useState(false)
  const [movesAt] = useState(() => Date.now() + MOVES_AFTER_MS)
  // Stays true after the sheet is closed; otherwise the automatic opening would bring it back.
  const [hasOpened, setOpened] = useState(false)
  const { data: usage, refetch } = useAiUsage(isOpen)
  const open = () => {
    setOpen(true)
    setOpened(true)
    refetch()
  }

  // Turns false as soon as the sheet has been opened or the usage is no longer enabled, and the
  // effect's cleanup then stops a timer still running.
  const opensItself = autoOpen && !!usage?.enabled && !hasOpened
  // As an effect event it calls the latest open without being a dependency. Otherwise each render
  // would restart the timer, as open is a new function every time.
  const openItself = useEffectEvent(open)
  useEffect(() => {
    if (!opensItself) return
    const timer = setTimeout(openItself, AUTO_OPEN_MS)
    return () => clearTimeout(timer)
  }, [opensItself])

  // Stands below the hooks, which have to run on every render. It covers both usage that hasn't
  // loaded and usage that is switched off.
  if (!usage?.enabled) return null
  return (
    <>
      <UsageCard usage={usage} movesAt={movesAt} onPress={open} />
      <AiUsageSheet visible={isOpen} usage={usage} onClose={() => setOpen(false)} />
    </>
  )
}

/**
 * The label is the part that shrinks in a narrow row, so the amounts after it keep their width.
 * The card's zero margin comes after the shared banner look and so overrides its side margins.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 0 },
  copy: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  gauge: { paddingHorizontal: hs(20), paddingBottom: pv(16) },
})

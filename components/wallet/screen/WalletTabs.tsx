/*
 * Draws the wallet's four tabs as large words and translates a link's tab name into one of them.
 * `TABS` is the single source for the order on screen, the labels and the `WalletTab` type. Which
 * tab is active lies with the caller; a press only reports the tab.
 */
import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { hs, pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'

/**
 * `as const` keeps the names as literals, from which `WalletTab` is derived. A tab added here
 * widens the type and appears in the row.
 */
const TABS = [
  { tab: 'points', label: '벨루' },
  { tab: 'guide', label: '가이드' },
  { tab: 'history', label: '내역' },
  { tab: 'charge', label: '충전소' },
] as const

type WalletTab = (typeof TABS)[number]['tab']

/** The tab that a link asks for. Those that name a chip of the history all lead to the whole of it. */
export function tabOf(name = ''): WalletTab {
  if (['all', 'earn', 'spend'].includes(name)) return 'history'
  // An unknown or absent name falls back to the first tab: `charge` gives `charge`, while `xyz`
  // and no name give `points`.
  return TABS.find(({ tab }) => tab === name)?.tab ?? 'points'
}

/**
 * The dot before `charge` sets it apart from the other tabs. It sits outside the pressable, so it
 * is no part of the button.
 */
export function WalletTabs({ active, onPress }: { active: WalletTab; onPress: (tab: WalletTab) => void }) {
  const { soil } = useColors()
  return (
    <View role="tablist" aria-label="내 벨루" collapsable={false} style={styles.row}>
      {TABS.map(({ tab, label }) => (
        <Fragment key={tab}>
          {tab === 'charge' && <View style={[styles.dot, { backgroundColor: soil[900] }]} />}
          <TapScale role="tab" aria-selected={tab === active} hitSlop={8} onPress={() => onPress(tab)}>
            <Text numberOfLines={1} style={[styles.label, { color: tab === active ? soil[900] : soil[500] }]}>
              {label}
            </Text>
          </TapScale>
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hs(14),
    paddingVertical: pv(12),
    paddingHorizontal: spacing.xl,
  },
  dot: { width: 4, height: 4, borderRadius: 2 },
  label: { fontFamily: fonts.display, fontSize: 28, lineHeight: 36, letterSpacing: -0.4 },
})

/*
 * Shows a card with today's weather that opens the region picker when pressed. The query's data
 * decides title, icon and region line together, and the picker gets the current code from the same
 * data. The card is handed to DropInBanner as a function, while the picker stands beside it and
 * does not depend on the banner being shown.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { DropInBanner } from '@/components/kit/notices/DropInBanner'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { weatherLabel } from '@/domain/diary/weather'
import { draw } from '@/domain/math/draw'
import type { LocalWeather } from '@/domain/records/account/diary'
import { useLocalWeather } from '@/services/diary/diaryQueries'
import { RegionPickerSheet } from './RegionPickerSheet'
import { WeatherIcon } from './WeatherIcon'

/**
 * Split at spaces, not by character, because many of these emojis are made of several code units.
 */
const EMOJIS = '☀️ 🌤️ ⛅ 🌥️ ☁️ 🌦️ 🌧️ ⛈️ 🌩️ 🌨️ ❄️ ☃️ ⛄ 🌬️ 💨 🌫️ 🌈 ☔ 🌪️ 🌡️ 🌙 🌞 🌊 💧 ⚡'.split(' ')

/**
 * Without a region it invites the user to choose one, and only then is the emoji used. With a
 * region it names the weather, or says that it could not be loaded.
 */
function titleOf(local: LocalWeather | undefined, emoji?: string) {
  if (!local?.region) return `${emoji} 일기에 오늘의 날씨를 담아 드려요`
  return local.weather ? `오늘은 ${weatherLabel(local.weather)}` : '오늘 날씨를 불러오지 못했어요'
}

/** Today's weather where the user lives, and the way to say where that is. */
export function WeatherBanner() {
  const { card, soil, stone } = useColors()
  const { data: local, isFetched } = useLocalWeather()
  // Date.now is passed uncalled, so it runs once on mounting and the time stays the same over
  // later renders.
  const [mountedAt] = useState(Date.now)
  // Drawn once, or the emoji would change with each render.
  const [[emoji]] = useState(() => draw(EMOJIS, 1))
  const [isPicking, setPicking] = useState(false)
  const { region, weather } = local ?? {}
  const title = titleOf(local, emoji)

  // The card is disabled while measuring, so a copy drawn for its size cannot open the picker. The
  // region's name appears only when weather is lacking, above the title that says so.
  const banner = (fill: boolean, measuring: boolean) => (
    <PressCard
      aria-label={`${title}. 동네 고르기`}
      disabled={measuring}
      onPress={() => setPicking(true)}
      style={[styles.card, fill && styles.filling, { backgroundColor: card }]}
    >
      <View style={styles.row}>
        {region && weather && <WeatherIcon name={weather} size={fv(26)} />}
        <View style={styles.words}>
          {region && !weather && (
            <Text style={[styles.region, { color: stone[500] }]}>{`${region.sido} ${region.name}`}</Text>
          )}
          <Text numberOfLines={1} style={[styles.title, { color: soil[900] }]}>
            {title}
          </Text>
        </View>
        <View style={[styles.badge, { backgroundColor: soil[25] }]}>
          <FontIcon name="location-outline" size={vs(19)} color={soil[700]} />
        </View>
      </View>
    </PressCard>
  )
  // isFetched without data means that the first fetch failed. The banner still comes, with the
  // invitation as its title, so a region can be chosen even then.
  return (
    <>
      {(local || isFetched) && <DropInBanner mountedAt={mountedAt}>{banner}</DropInBanner>}
      <RegionPickerSheet visible={isPicking} currentCode={region?.code} onClose={() => setPicking(false)} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: pv(12), borderRadius: radius.lg },
  filling: { flex: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(8), padding: pv(12), paddingLeft: vs(14) },
  words: { flex: 1 },
  region: { fontSize: 13, lineHeight: 18 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: 500, letterSpacing: -0.3 },
  badge: { width: vs(36), height: vs(36), borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
})

/*
 * Each blocked sender gets a row with a button that asks about lifting the block; the asking and
 * what follows are left to the quick actions hook. The data of one query decides what is seen:
 * rows, a message when nobody is blocked, or the waiting area as long as there is no data at all.
 */
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { usePersonQuickActions } from '@/components/people/list/usePersonQuickActions'
import { SettingRow } from '@/components/settings/SettingRow'
import { useBlocks } from '@/services/people/blockQueries'

/** The senders whose letters the user doesn't want. */
export default function BlockedList() {
  const { soil } = useColors()
  const query = useBlocks()
  // Undefined and an empty array mean different things below. The message for an empty list needs
  // a length of exactly 0, so it can't appear while the answer is still outstanding.
  const blocks = query.data
  const { askUnblock } = usePersonQuickActions()
  return (
    <Screen title="차단한 사람" back="편지 수신 설정">
      <View style={styles.list}>
        {blocks?.map(({ id, name, phone }) => {
          // An empty name falls back to the phone number as well, which ?? would not do. The same
          // text then serves the row, the button's spoken label and the question.
          const shown = name || phone
          return (
            <SettingRow key={id} title={shown}>
              <TapScale
                aria-label={`${shown} 차단 해제`}
                onPress={() => askUnblock(id, shown)}
                style={[styles.allow, { backgroundColor: soil[75] }]}
              >
                <Text style={[styles.allowText, { color: soil[900] }]}>해제</Text>
              </TapScale>
            </SettingRow>
          )
        })}
        {blocks?.length === 0 && <EmptyHero large headline={'차단한 사람이\n없어요'} />}
      </View>
      {!blocks && (
        <View style={styles.waiting}>
          <Awaiting queries={[query]} failure={'마음을\n다시\n여며볼게요'} size={42} />
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: pv(24) },
  allow: { borderRadius: radius.full, paddingVertical: pv(9), paddingHorizontal: vs(16) },
  allowText: { fontSize: 15, fontWeight: 600 },
  waiting: { minHeight: vs(440) },
})

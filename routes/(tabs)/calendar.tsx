import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { LetterRow } from '@/components/letters/LetterRow'
import { type MailboxRow, receivedRows, sentRows } from '@/domain/letters/mailboxRows'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'

const BOXES = ['received', 'sent']

export default function MailboxScreen() {
  const { focus, mailbox } = useLocalSearchParams<{ focus?: string; mailbox?: string }>()
  const [box, setBox] = useState(() => Math.max(0, BOXES.indexOf(mailbox ?? '')))
  // A letter that someone is led to decides the box anew.
  const [ledTo, setLedTo] = useState(focus)
  if (focus !== ledTo) {
    setLedTo(focus)
    setBox(Math.max(0, BOXES.indexOf(mailbox ?? '')))
  }
  const received = useMemorials()
  const written = useMessages()
  const shown = box === 0 ? received : written
  const rows = box === 0 ? received.data && receivedRows(received.data) : written.data && sentRows(written.data)
  return (
    <Screen title="편지함">
      <SegmentToggle labels={['받은 편지', '보낸 편지']} index={box} onChange={setBox} style={styles.boxes} />
      <Letters rows={rows} focus={focus} />
      {!rows && (
        <View style={styles.waiting}>
          {shown.isError ? (
            <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={() => shown.refetch()} />
          ) : (
            <Spinner size={42} />
          )}
        </View>
      )}
    </Screen>
  )
}

function Letters({ rows, focus }: { rows: MailboxRow[] | undefined; focus?: string }) {
  const { soil, stone } = useColors()
  if (rows?.length === 0) {
    return (
      <View style={styles.waiting}>
        <Text style={[styles.empty, { color: soil[900] }]}>아직은...</Text>
        <Text style={{ color: stone[500] }}>편지가 오가면 여기에 차곡차곡 쌓여요</Text>
      </View>
    )
  }
  return rows?.map(({ id, path, ...row }) => (
    <LetterRow key={id} {...row} isFocused={id === focus} onPress={() => router.navigate(path)} />
  ))
}

const styles = StyleSheet.create({
  boxes: { alignSelf: 'flex-start', marginTop: pv(20), marginBottom: pv(24) },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center', gap: vs(12) },
  empty: { fontFamily: fonts.letter, fontSize: 32, lineHeight: 44 },
})

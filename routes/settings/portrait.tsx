import { Image, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { usePortrait } from '@/services/media/portraitQueries'

export default function PortraitScreen() {
  const { stone } = useColors()
  const { data: portrait, isError, refetch } = usePortrait()
  const pictures =
    portrait &&
    [...new Set([portrait.portraitUrl, portrait.portraitCasualUrl, ...portrait.history.map(({ url }) => url)])].filter(
      url => url !== null,
    )
  return (
    <Screen title="내 사진" back="나">
      <Text style={[styles.hint, { color: stone[500] }]}>편지를 읽어 주는 영상에 쓰이는 사진이에요</Text>
      <View style={styles.pictures}>
        {pictures?.map(url => (
          <Image key={url} source={{ uri: url }} style={styles.picture} accessibilityLabel="내 사진" />
        ))}
      </View>
      {pictures?.length === 0 && <Text style={{ color: stone[500] }}>아직 등록한 사진이 없어요</Text>}
      {!pictures && (
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'사진을\n꺼내지\n못했어요'} onAction={refetch} /> : <Spinner size={42} />}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  hint: { fontSize: 16, lineHeight: 24, marginTop: pv(12) },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(10), marginTop: pv(24) },
  picture: { width: vs(180), aspectRatio: 0.8, borderRadius: radius.lg },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center' },
})

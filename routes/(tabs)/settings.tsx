import { router } from 'expo-router'
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { AgentFab } from '@/components/agent/AgentFab'
import { VeluColorSheet } from '@/components/kit/liquid/VeluColorSheet'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { SignatureView } from '@/components/media/SignatureView'
import { MyActionBanner } from '@/components/myActions/MyActionBanner'
import { NotificationBell } from '@/components/notifications/NotificationBell'
import { LastRoomRows } from '@/components/settings/LastRoomRows'
import { SettingRow } from '@/components/settings/SettingRow'
import { letterFontById } from '@/data/letterFonts'
import { isSamePaper, paperCallName } from '@/domain/paper/papers'
import { useAppFeatures } from '@/services/app/features'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { useVeluColor, useVeluColorStore } from '@/stores/look/veluColor'

function rehearseSignup() {
  useSignupTestStore.getState().start()
  router.navigate('/(auth)/login')
}

export default function MeScreen() {
  const { soil, stone } = useColors()
  const user = useAuthStore(store => store.user)
  const { agentChat } = useAppFeatures()
  const color = useVeluColor()
  const font = useLetterFontStore(store => letterFontById(store.selected))
  const [mountedAt] = useState(Date.now)
  const [isChoosing, setChoosing] = useState(false)
  return (
    <>
      <Screen title="나" action={<NotificationBell />}>
        <View style={styles.me}>
          {user && (
            <>
              <Image source={{ uri: meAvatar(user) }} style={styles.avatar} />
              <View>
                <Text style={[styles.name, { color: soil[900] }]}>{user.name}</Text>
                <Text style={{ color: stone[500] }}>{user.phone ?? user.email}</Text>
              </View>
            </>
          )}
        </View>
        <View style={styles.banner}>
          <MyActionBanner mountedAt={mountedAt} />
        </View>
        <SettingRow title="내 정보" sub="이름, 생년월일, 성별" onPress={() => router.navigate('/settings/profile')} />
        <SettingRow
          title="내 벨루"
          sub={user ? `${user.narrationPoints.toLocaleString()}ml가 있어요` : undefined}
          onPress={() => router.navigate('/settings/points')}
        />
        <SettingRow
          title="벨루 색 바꾸기"
          sub="편지를 쓸 때마다 이 색의 벨루가 차올라요"
          onPress={() => setChoosing(true)}
        >
          <View style={[styles.swatch, { backgroundColor: color }]} />
        </SettingRow>
        <SettingRow
          title="내 사진"
          sub={user?.portraitUrl || user?.portraitCasualUrl ? '등록 됨' : '등록 전'}
          onPress={() => router.navigate('/settings/portrait')}
        />
        <SettingRow
          title="내 목소리"
          sub={user?.voiceRegisteredAt ? '등록 됨' : '등록 전'}
          onPress={() => router.navigate('/settings/voice')}
        />
        <SettingRow
          title="내 서명"
          sub={user?.signature ? '편지 맨 아래에 찍혀요' : '등록 전'}
          onPress={() => router.navigate('/settings/signature')}
        >
          {user?.signature && (
            <SignatureView
              signature={user.signature}
              height={vs(27)}
              maxWidth={vs(81)}
              color={stone[500]}
              pullRight={0}
            />
          )}
        </SettingRow>
        <SettingRow
          title="내 편지지"
          sub={isSamePaper(user?.stationery, 'plain') ? '기본' : paperCallName(user?.stationery)}
          onPress={() => router.navigate('/settings/stationery')}
        />
        <SettingRow title="내 서체" sub={font.name} onPress={() => router.navigate('/settings/letter-font')} />
        <LastRoomRows />
        <SettingRow title="설정" sub="화면, 잠금, 로그아웃" onPress={() => router.navigate('/settings/general')} />
        {(user?.isOwner || user?.isTestAccount) && (
          <SettingRow title="회원가입 테스트" sub="내 계정은 바뀌지 않아요" onPress={rehearseSignup} />
        )}
        <VeluColorSheet
          visible={isChoosing}
          current={color}
          onClose={() => setChoosing(false)}
          onPreview={() => {}}
          onConfirm={chosen => {
            useVeluColorStore.getState().setColor(chosen)
            setChoosing(false)
          }}
        />
      </Screen>
      {agentChat && <AgentFab />}
    </>
  )
}

const styles = StyleSheet.create({
  me: { flexDirection: 'row', alignItems: 'center', gap: vs(16), marginTop: pv(24), marginBottom: pv(28) },
  banner: { marginHorizontal: -spacing.xl },
  avatar: { width: vs(72), height: vs(72), borderRadius: vs(36) },
  name: { fontFamily: fonts.display, fontSize: 22, lineHeight: 30 },
  swatch: { width: vs(28), height: vs(28), borderRadius: vs(14) },
})

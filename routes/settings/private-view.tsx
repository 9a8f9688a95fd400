/*
 * Lets the user uncover hidden people and letters for a while and cover them again. The lasting
 * state comes from the private view hook; this screen adds only the short stage between the
 * request and the server's answer. Both together give the one value that sets the switch, the note
 * under it and whether the hidden sections or the explanations follow.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { DotText } from '@/components/kit/text/DotText'
import { radius, useColors } from '@/components/kit/theme'
import { HiddenSections } from '@/components/settings/privateView/HiddenSections'
import { PrivateViewNotes } from '@/components/settings/privateView/PrivateViewNotes'
import { SettingRow } from '@/components/settings/SettingRow'
import { SwitchArea } from '@/device/input/touch/switchArea'
import { usePrivateView } from '@/services/account/privateViewQueries'

const TITLE = '가려 둔 사람이나 편지보기'
const WHILE_ON = { text: '지금 볼 수 있어요 · 앱을 나가면 다시 가려져요', gap: 2 }
const WHILE_OFF = { text: '켤 때 Face ID·지문·폰 암호로 확인해요', gap: 4 }

export default function PrivateViewScreen() {
  const { soil } = useColors()
  const { enabled, unlocked, unlock, lock } = usePrivateView()
  // The switch moves as soon as the phone has known its user, before the server has answered.
  const [unlocking, setUnlocking] = useState<'asking' | 'proved' | null>(null)
  // While the user is being asked the switch stays off. Once proved it is on, though unlocked may
  // still be false. If the unlocking then ends without success, the stage returns to null and the
  // switch falls back to off.
  const isOn = unlocked || unlocking === 'proved'

  // Covering needs no proof and happens at once. Uncovering passes through asking and proved, and
  // the stage may be cleared only after unlock has settled, or the switch would jump back in
  // between.
  const toggle = async (wanted: boolean) => {
    if (!wanted) return lock()
    setUnlocking('asking')
    await unlock({ onAuthed: () => setUnlocking('proved') })
    setUnlocking(null)
  }
  const note = (
    <View style={[styles.pill, { backgroundColor: soil[25] }]}>
      <DotText {...(isOn ? WHILE_ON : WHILE_OFF)} style={[styles.note, { color: soil[700] }]} />
    </View>
  )
  // The area around the row asks for the opposite of the present state, while the switch passes
  // the value wanted; both end in the same function. Any stage other than null disables both, so a
  // second request can't start during the first.
  return (
    <HeaderScreen title="나만 보기" back="설정">
      {enabled ? (
        <View>
          <RiseIn index={0} playKey={0}>
            <SwitchArea disabled={!!unlocking} onPress={() => toggle(!isOn)}>
              <SettingRow title={TITLE} below={note}>
                <AppSwitch aria-label={TITLE} value={isOn} disabled={!!unlocking} onValueChange={toggle} />
              </SettingRow>
            </SwitchArea>
          </RiseIn>
          {isOn ? (
            <HiddenSections />
          ) : (
            <RiseIn index={1} playKey={0}>
              <PrivateViewNotes />
            </RiseIn>
          )}
        </View>
      ) : (
        <SettingRow title="아직 준비 중이에요" sub="곧 사용할 수 있어요" />
      )}
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingVertical: pv(7),
    paddingHorizontal: vs(12),
    borderRadius: radius.lg,
  },
  note: { fontSize: 13, fontWeight: 500 },
})

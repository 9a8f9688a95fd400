/*
 * Plays through the linking of partners using state of this screen alone. Typing a code and
 * tapping a card are two ways into the same map of connected ids, from which the linkable cards
 * draw their state. The sentence saying that this is a preview appears both at the top and in the
 * alert after connecting, because the other texts speak as if the link were real.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { LockIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { fonts, mainButtonFill, radius, useColors } from '@/components/kit/theme'
import { INSURER, LINKABLE_PARTNERS, PartnerCard, SOON_PARTNERS } from '@/components/legacy/confirm/PartnerCard'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** Nobody may rely on a partner in place of a guardian. */
const ONLY_A_PREVIEW = '아직 실제로 연동되지 않는 미리보기예요.'

/** Shows how an insurer or a funeral service could confirm a death. Nothing is sent or kept. */
export default function Partners() {
  const colors = useColors()
  const { card, sage, soil, stone, white } = colors
  // Keyed by partner id. An id that isn't there yet reads as undefined, which counts as not
  // connected, so the first toggle turns it into true. The map lasts only as long as the screen
  // stays mounted.
  const [connected, setConnected] = useState<Record<string, boolean>>({})
  const [code, setCode] = useState('')
  // The code is not compared with anything: whatever was typed, it is the insurer that becomes
  // connected, and doing so again leaves it connected. Emptying the field also disables the button
  // until something new is typed. The alert must keep its last sentence, since the one before it
  // announces a working link.
  const connectByCode = () => {
    setConnected({ ...connected, [INSURER.id]: true })
    setCode('')
    sheetAlert('연결 완료', `${INSURER.name}과 연결되었어요. 사망 확인이 자동 연동됩니다.\n${ONLY_A_PREVIEW}`)
  }
  const label = [styles.label, { color: stone[500] }]
  // Blank input counts as no code: three spaces leave the button disabled, and its fill is chosen
  // by the same test, so look and behaviour agree. Linkable cards get a state and a toggle, each
  // toggle copying the map so that the other partners keep their state. The cards of coming
  // partners get neither, so nothing on this screen can connect them.
  return (
    <Screen title="보험·상조 연동" back="나">
      <View style={styles.content}>
        <Text style={[styles.lead, { color: stone[500] }]}>
          보험·상조사와 연동하면 사망 확인이 더 정확해지고, 편지가 제때 안전하게 전달돼요.
        </Text>
        <Text style={[styles.lead, { color: soil[900] }]}>{ONLY_A_PREVIEW}</Text>
        <View style={[styles.row, styles.trust, { backgroundColor: sage[100] }]}>
          <LockIcon size={18} color={sage[600]} />
          <Text style={[styles.trustText, { color: sage[700] }]}>
            제휴사는 편지 <Text style={styles.strong}>내용을 볼 수 없어요.</Text> 사망 확인·전달 절차에만 연동됩니다.
          </Text>
        </View>
        <Text style={label}>제휴 코드로 연결</Text>
        <View style={styles.row}>
          <TextInput
            value={code}
            onChangeText={setCode}
            placeholder="가입하신 보험·상조사 제휴 코드"
            autoCapitalize="characters"
            style={[styles.box, styles.code, { backgroundColor: card, color: soil[900] }]}
          />
          <Pressable
            role="button"
            disabled={!code.trim()}
            onPress={connectByCode}
            style={({ pressed }) => [styles.box, mainButtonFill(colors, !code.trim()), pressed && styles.pressed]}
          >
            <Text style={[styles.connect, { color: white }]}>연결</Text>
          </Pressable>
        </View>
        <Text style={label}>연동할 수 있는 제휴사</Text>
        {LINKABLE_PARTNERS.map(partner => (
          <PartnerCard
            key={partner.id}
            partner={partner}
            isConnected={connected[partner.id]}
            onToggle={() => setConnected({ ...connected, [partner.id]: !connected[partner.id] })}
          />
        ))}
        <Text style={label}>곧 제공</Text>
        {SOON_PARTNERS.map(partner => (
          <PartnerCard key={partner.id} partner={partner} />
        ))}
        <Text style={[styles.foot, { color: stone[500] }]}>
          연동은 언제든 해제할 수 있어요. 사망 확인은 제휴사 확인과 지정한 확인인의 승인을 함께 거쳐 이루어집니다.
        </Text>
      </View>
      <CopyrightFooter underNav />
    </Screen>
  )
}

/**
 * The input and the button share the box style, which keeps them equally high. In the row the
 * input takes the space that is left, and its minimum width of 0 lets it shrink so that a long
 * code doesn't push the button out.
 */
const styles = StyleSheet.create({
  content: { gap: pv(12), marginTop: pv(12) },
  lead: { fontSize: 14, lineHeight: 21, fontWeight: 600 },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
  trust: { padding: vs(14), borderRadius: radius.md },
  trustText: { flex: 1, fontSize: 13, lineHeight: 19 },
  strong: { fontWeight: 700 },
  label: { marginTop: pv(16), fontFamily: fonts.mono, fontSize: 14, letterSpacing: 0.5 },
  box: { height: pv(54), justifyContent: 'center', paddingHorizontal: vs(18), borderRadius: radius.md },
  code: { flex: 1, minWidth: 0, fontSize: 15 },
  connect: { fontSize: 16, fontWeight: 600 },
  pressed: { opacity: 0.85 },
  foot: { fontSize: 12, lineHeight: 18 },
})

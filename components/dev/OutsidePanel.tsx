/*
 * Sends the app what a phone would send from outside: a link, a push or a shared item. The three
 * forms build their event and pass it to one send function, which adds whether the event should
 * count as launching the app. That choice is made once at the top and holds for all of them. The
 * forms keep their own drafts, and each disables its button while its draft cannot be sent.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { WheelPicker } from '@/components/kit/pickers/WheelPicker'
import { WheelRow } from '@/components/kit/pickers/WheelRow'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { radius, useColors } from '@/components/kit/theme'
import { type OutsideEvents, sendFromOutside } from '@/device/played/outside'
import { chooseSharedFiles } from '@/device/sharing/sharedFiles'
import type { SharedFile } from '@/device/sharing/shareIntake'
import { PUSH_KINDS, type PushKind } from '@/domain/app/pushRoutes'
import { Field } from './Field'
import { PlayedPhonePanel } from './PlayedPhonePanel'
import { Sample } from './Sample'

/**
 * The kind decides the type of the event, so sending a push under 'link' does not compile.
 */
type Send = <Kind extends keyof OutsideEvents>(kind: Kind, event: OutsideEvents[Kind]) => void

/**
 * Ready examples for the field, the last of them a path that leads nowhere. All begin with a
 * slash, which the button below requires.
 */
const LINKS = { '초대 링크': '/invite/ABCDE12345', '받은 편지': '/memorial/1', '없는 길': '/nowhere' }

function Links({ send }: { send: Send }) {
  // The shortcuts only fill in the field, so a path can still be edited before it is sent.
  const [link, setLink] = useState(LINKS['초대 링크'])
  return (
    <Sample name="링크">
      <Field label="앱 안의 길" value={link} onChangeText={setLink} autoCapitalize="none" />
      <View style={styles.row}>
        {Object.entries(LINKS).map(([name, path]) => (
          <UnderlineButton key={name} onPress={() => setLink(path)}>
            {name}
          </UnderlineButton>
        ))}
      </View>
      <PrimaryButton onPress={() => send('link', link)} disabled={!link.startsWith('/')}>
        링크 열기
      </PrimaryButton>
    </Sample>
  )
}

/**
 * Shared by several kinds below. Sharing is harmless as long as nobody changes the object: it is
 * only turned into text or spread into a new one.
 */
const OF_LETTER = { messageId: '' }
const OF_PERSON = { recipientId: '' }
/** What comes along with a push, where it names something. */
const DETAILS: Partial<Record<PushKind, object>> = {
  memorial_arrived: { memorialId: '' },
  system_letter_arrived: { letterId: '' },
  notice_share: { token: '' },
  letter_deferred: OF_LETTER,
  letter_due_soon: OF_LETTER,
  letter_due_tomorrow: OF_LETTER,
  letter_read: OF_LETTER,
  letter_liked: OF_LETTER,
  schedule_date_changed: OF_LETTER,
  narration_done: OF_LETTER,
  narration_failed: OF_LETTER,
  storage_fee: { kind: 'free', ...OF_LETTER },
  invite_joined: { joinId: '' },
  invite_welcome: OF_PERSON,
  invite_linked: OF_PERSON,
  schedule_reward: OF_LETTER,
  delivery_reward: OF_LETTER,
  anniversary_soon: { ...OF_PERSON, label: '생일', days: 3 },
}
/**
 * The starting text for a kind, indented so that it is easy to edit. A kind without an entry, or
 * no kind at all, gives {}.
 */
const detailsOf = (kind?: PushKind) => JSON.stringify((kind && DETAILS[kind]) ?? {}, null, 2)

/**
 * Parses on each render, so it must cope with half-typed text: JSON.parse throws on it, and null
 * comes back instead of an error that would break the panel. Null therefore means that the text
 * cannot be sent.
 */
function readDetails(text: string): object | null {
  try {
    const details: unknown = JSON.parse(text)
    // A number or a quoted string is valid JSON but has no fields, so 3 gives null. The word null
    // passes the check, because typeof null is 'object', and then comes back as null all the same.
    return typeof details === 'object' ? details : null
  } catch {
    return null
  }
}

function Pushes({ send, isLaunch }: { send: Send; isLaunch: boolean }) {
  const { card, soil, red, stone } = useColors()
  const [index, setIndex] = useState(0)
  // The initializer is a function, so the text is made once for the first kind and later renders
  // keep what was typed.
  const [text, setText] = useState(() => detailsOf(PUSH_KINDS[0]))
  // Derived from the text and not stored, so the hint, its color and both buttons agree with what
  // is in the field.
  const details = readDetails(text)
  // A function, so that the id is taken from the clock when the button is pressed and not when the
  // panel is drawn. The details are spread after type, so a "type" written in the text replaces
  // the one from the wheel.
  const push = () => ({ id: String(Date.now()), data: { type: PUSH_KINDS[index], ...details } })
  // The kind and its text change together. Whatever was typed for the previous kind is lost, which
  // keeps its fields from going out with another one.
  const choose = (chosen: number) => {
    setIndex(chosen)
    setText(detailsOf(PUSH_KINDS[chosen]))
  }
  return (
    <Sample name="알림">
      <WheelRow>
        <WheelPicker
          label="알림 종류"
          items={[...PUSH_KINDS]}
          index={index}
          onChange={choose}
          textStyle={styles.kind}
        />
      </WheelRow>
      <TextInput
        aria-label="알림에 담긴 것"
        multiline
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        value={text}
        onChangeText={setText}
        style={[styles.details, { backgroundColor: card, color: soil[900] }]}
      />
      <Text style={[styles.hint, { color: details ? stone[400] : red[600] }]}>
        {details ? '비운 칸은 없는 것으로 쳐요' : 'JSON으로 읽을 수 없어요'}
      </Text>
      <View style={styles.row}>
        <View style={styles.share}>
          <PrimaryButton onPress={() => send('pushArrived', push())} disabled={!details || isLaunch}>
            도착
          </PrimaryButton>
        </View>
        <View style={styles.share}>
          <PrimaryButton onPress={() => send('pushTapped', push())} disabled={!details}>
            누르기
          </PrimaryButton>
        </View>
      </View>
    </Sample>
  )
}

/**
 * A share can hold a text, a web address, files or a mixture, and the button waits until at least
 * one is there. Choosing files again replaces the earlier ones.
 */
function Shares({ send }: { send: Send }) {
  const [text, setText] = useState('')
  const [webUrl, setWebUrl] = useState('')
  const [files, setFiles] = useState<SharedFile[]>([])
  // An empty field goes out as null and not as an empty string, so a share of files alone has null
  // for webUrl and text. There is no field for the title, so it is null each time.
  const share = () => send('share', { files, webUrl: webUrl || null, text: text || null, title: null })
  return (
    <Sample name="공유">
      <Field label="글" value={text} onChangeText={setText} />
      <Field label="웹 주소" value={webUrl} onChangeText={setWebUrl} inputMode="url" autoCapitalize="none" />
      <UnderlineButton onPress={async () => setFiles(await chooseSharedFiles())}>
        {files.length ? `파일 ${files.length}개` : '사진이나 영상 고르기'}
      </UnderlineButton>
      <PrimaryButton onPress={share} disabled={!text && !webUrl && !files.length}>
        공유하기
      </PrimaryButton>
    </Sample>
  )
}

/** Plays the phone around the app that is open in the browser's other tabs. */
export function OutsidePanel() {
  // Both hooks stand before the early return, because React needs the same hooks in the same order
  // on every render.
  const { soil } = useColors()
  const [isLaunch, setLaunch] = useState(false)
  // The sender can be absent, and then there is nothing for the panel to control, so it draws
  // nothing.
  if (!sendFromOutside) return null
  // Adds the launch choice here, so the forms need not pass it on. Pushes still receives it
  // separately, to disable the arrival button: in launch mode only a tapped push can be sent.
  const send: Send = (kind, event) => sendFromOutside?.(kind, event, isLaunch)
  return (
    <>
      <Text style={[styles.lead, { color: soil[600] }]}>다른 탭에 열린 앱에게 전화기가 되어 줘요</Text>
      <SegmentToggle
        labels={['열린 앱에 보내기', '앱을 켜며 보내기']}
        index={isLaunch ? 1 : 0}
        onChange={index => setLaunch(index === 1)}
        style={styles.toggle}
      />
      <Links send={send} />
      <Pushes send={send} isLaunch={isLaunch} />
      <Shares send={send} />
      <PlayedPhonePanel />
    </>
  )
}

/**
 * The two push buttons each take a flex of 1, so they split the row evenly whatever their labels
 * are.
 */
const styles = StyleSheet.create({
  lead: { fontSize: 16, textAlign: 'center', marginBottom: pv(14) },
  toggle: { marginBottom: pv(28) },
  row: { flexDirection: 'row', gap: vs(12) },
  share: { flex: 1 },
  kind: { fontSize: 18 },
  details: { minHeight: 120, borderRadius: radius.lg, padding: vs(18), fontSize: 16, lineHeight: 24 },
  hint: { fontSize: 14 },
})

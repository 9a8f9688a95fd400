/*
 * Offers the ways to begin a letter and carries the chosen one through until a draft or another
 * screen opens. A tile and an initial action both go through `take`, which closes the menu and
 * hands the way's `begin` to `useUnlessWriting`. From there a way starts a letter at once, leaves
 * for a screen of its own, or sets `asked` to bring up a sheet for more input. What the sheets
 * return is turned into a beginning by the AI, mostly under the busy overlay, and ends in `start`.
 * The recipient and the letter replied to come from the compose sheet store.
 */
import { type Href, router } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { InstructionSheet } from '@/components/ai/InstructionSheet'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { PostcardCameraModal } from '@/components/camera/PostcardCameraModal'
import { showCameraRefusal } from '@/components/camera/refusals'
import { beginningFromLink, beginningFromMedia, beginningFromVoice } from '@/components/compose/aiBeginnings'
import { pickAttachments } from '@/components/compose/pickAttachments'
import { type Beginning, startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { VoiceRecordSheet } from '@/components/voice/VoiceRecordSheet'
import { useToday } from '@/device/system/clock'
import type { VoiceTake } from '@/domain/media/voiceTake'
import type { Attachment } from '@/domain/records/letters/media'
import { readerOf } from '@/domain/writing/reader'
import { trackEvent } from '@/services/app/analytics'
import { useAppFeatures } from '@/services/app/features'
import { aiService } from '@/services/writing/ai'
import { useDefaultDraftTone } from '@/services/writing/draftTone'
import { useAuthStore } from '@/stores/account/auth'
import { type ComposeAction, useComposeSheetStore } from '@/stores/letters/composeSheet'
import { failureText, offerAgain } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LinkSheet } from './LinkSheet'
import type { Way } from './WayTiles'
import { WriteMenu } from './WriteMenu'

type Props = {
  visible: boolean
  onClose: () => void
  /** A way of writing to begin with at once, in place of the menu. */
  initialAction?: ComposeAction | null
}

function Ways({ visible, onClose, initialAction }: Props) {
  const tone = useDefaultDraftTone()
  const today = useToday()
  const recipient = useComposeSheetStore(store => store.recipient)
  const { handwrittenLetters, postcard, card } = useAppFeatures()
  const unlessWriting = useUnlessWriting()
  // Names the one sheet or camera that asks for input. As a single value it can't call for two of
  // them at once, and null calls for none.
  const [asked, setAsked] = useState<'voice' | 'oneline' | 'url' | 'camera' | null>(null)
  // The asking sheets need this as well as their own name in `asked`; setting `asked` alone
  // doesn't show them.
  const isAsking = useSheetTurn(asked !== null)
  const [awaited, setAwaited] = useState<keyof typeof WAIT_LINES | null>(null)
  // Set by `take` and read by `start`, which may run much later, after a recording and the AI's
  // answer. A ref is enough, since nothing on screen depends on it.
  const wasChosenInMenu = useRef(false)

  // Without a recipient this is undefined: spreading it into the instruction's request adds
  // nothing, and the link way falls back to the default tone.
  const reader = recipient ? readerOf(recipient, today) : undefined
  const start = (beginning: Beginning, screen?: Href) => {
    // Read from the store at the moment of starting, because a call that waited for the AI still
    // holds the values of an older render. `writtenFor` below does come from that older render: it
    // names the one the text was written to, even if the store has moved on.
    const { recipient, replyTo, markReturn } = useComposeSheetStore.getState()
    if (wasChosenInMenu.current) markReturn()
    // The recipient of the menu goes over any that the beginning brought along. Without one the
    // key is left out, so that the beginning's own recipients stay.
    const draft = { ...beginning.draft, ...(recipient && { recipients: [recipient] }) }
    startLetter({ ...beginning, draft, replyTo }, screen)
  }
  /** With what the AI has written to the one for whom the menu was opened. */
  const startWritten = (beginning: Beginning) => start({ ...beginning, writtenFor: recipient?.id })
  const leaveFor = (screen: Href) => {
    // Marked whichever way it was reached, whereas `start` marks the return only after a choice in
    // the menu.
    useComposeSheetStore.getState().markReturn()
    router.push(screen)
  }
  const waitFor = <Answer,>(what: keyof typeof WAIT_LINES, answer: Promise<Answer>) => {
    // The overlay goes away on failure, too, and the rejection is passed on: whoever calls this
    // has to deal with it.
    setAwaited(what)
    return answer.finally(() => setAwaited(null))
  }
  const fromMedia = async (media: Attachment[]) => {
    // Nothing picked ends the matter quietly. `pickAttachments` also gives an empty list after a
    // failure, of which it has told the user itself.
    if (!media.length) return
    // One photo among the media decides the waiting lines: a photo and two videos wait as `photo`,
    // two videos alone as `video`.
    const hasPhoto = media.some(({ type }) => type === 'photo')
    const beginning = await waitFor(hasPhoto ? 'photo' : 'video', beginningFromMedia(media, reader))
    if (beginning.isDemo) sheetAlert('안내', '지금은 데모 초안이에요. 실제 사진 인식은 AI 키 연결 시 바로 작동합니다.')
    startWritten(beginning)
  }
  // Has three outcomes. A beginning starts the letter; an empty result means no speech was
  // understood, and confirming the alert opens the recorder again; an error offers another try.
  const fromVoice = async (said: VoiceTake) => {
    try {
      const beginning = await waitFor('voice', beginningFromVoice(said.uri))
      if (beginning) return start(beginning)
      sheetAlert('안내', '말씀을 알아듣지 못했어요. 다시 한번 들려주세요.', [
        { text: '확인', onPress: () => setAsked('voice') },
      ])
    } catch (error) {
      // The retry calls this function with the same take, so the user needn't speak again, and a
      // retry that fails makes the same offer once more.
      offerAgain('안내', failureText(error, 'AI 작성에 실패했어요. 잠시 후 다시 시도해 주세요.'), () => fromVoice(said))
    }
  }

  // The plain letter is always there, and the others are added behind it as the features allow:
  // one to four tiles, in this order.
  const byHand: Way[] = [
    {
      title: '직접 마음을 담아',
      name: '편지로',
      icon: require('@/assets/images/icons/action/action-icon-letter.png'),
      begin: () => start({ draft: {} }, '/message/compose?balloon=1'),
    },
  ]
  if (handwrittenLetters) {
    byHand.push({
      title: '손글씨로 써서',
      reported: '손글씨로 쓰기',
      name: '손편지로',
      icon: require('@/assets/images/icons/action/action-icon-freehand.png'),
      begin: () => start({ draft: {} }, '/message/handwriting?next=compose'),
    })
  }
  if (postcard) {
    byHand.push({
      title: '사진 한 장에',
      name: '엽서로',
      icon: require('@/assets/images/icons/action/action-icon-postcard.png'),
      // The draft itself makes this a postcard: `postcard` is present although its place is still
      // empty. No screen is named, so that choice is left to `startLetter`.
      begin: () => start({ draft: { postcard: { place: '' } } }),
    })
  }
  if (card) {
    byHand.push({
      title: '그날에 맞춰',
      name: '카드로',
      icon: require('@/assets/images/icons/action/action-icon-card.png'),
      begin: () => start({ draft: {} }, '/message/card'),
    })
  }
  // The keys serve `initialAction`, which is looked up here, while the order of the entries is the
  // order of the tiles, by `Object.values`. An action without an entry here finds nothing, and
  // then the menu itself is shown.
  const withAi: Partial<Record<ComposeAction | 'interview' | 'camera' | 'screenshots', Way>> = {
    interview: {
      title: '묻는 대로 답하면',
      icon: require('@/assets/images/icons/action/action-icon-interview.png'),
      begin: () => leaveFor({ pathname: '/ai/interview', params: recipient ? { rid: recipient.id } : undefined }),
    },
    voice: {
      title: '대충 말해도',
      icon: require('@/assets/images/icons/action/action-icon-voice.png'),
      begin: () => setAsked('voice'),
    },
    oneline: {
      title: '한 줄로만',
      icon: require('@/assets/images/icons/action/action-icon-words.png'),
      begin: () => setAsked('oneline'),
    },
    url: {
      title: 'URL 복붙해서',
      icon: require('@/assets/images/icons/action/action-icon-link.png'),
      begin: () => setAsked('url'),
    },
    photo: {
      title: '사진 한 장으로',
      icon: require('@/assets/images/icons/action/action-icon-photo.png'),
      begin: async () => fromMedia(await pickAttachments()),
    },
    camera: {
      title: '지금 카메라로 찍어서',
      icon: require('@/assets/images/icons/action/action-icon-camera.png'),
      begin: () => setAsked('camera'),
    },
    screenshots: {
      title: '카톡 문자 스크린샷으로',
      name: '대화창 캡처',
      icon: require('@/assets/images/icons/action/action-icon-screenshot.png'),
      begin: () => leaveFor('/message/from-screenshots'),
    },
  }

  // The ref must be set before the way begins, as `start` reads it. It is set on both paths, so
  // that a shortcut doesn't inherit the value of an earlier choice in the menu.
  const take = (way: Way, isFromMenu: boolean) => {
    wasChosenInMenu.current = isFromMenu
    onClose()
    unlessWriting(way.begin)
  }
  const choose = (way: Way) => {
    // The tiles take presses as long as the sheet slides away.
    if (!visible) return
    // Only a choice in the menu is reported; a shortcut calls `take` directly. `reported` goes
    // before the title where a way has one.
    trackEvent('compose_action_tap', way.reported ?? way.title)
    take(way, true)
  }
  // Opened with `voice`, this is the voice way, and the menu's own sheet stays hidden. `take` then
  // calls `onClose`; once `visible` is false this is undefined again, ready for the next opening.
  const shortcut = visible && initialAction ? withAi[initialAction] : undefined
  const hasShortcut = shortcut !== undefined
  const takeShortcut = useEffectEvent(() => shortcut && take(shortcut, false))
  // The ways are built anew at each render, so depending on `shortcut` itself would begin it again
  // and again. The boolean changes once per opening, and the effect event still sees the latest
  // way.
  useEffect(() => {
    if (hasShortcut) takeShortcut()
  }, [hasShortcut])

  const stopAsking = () => setAsked(null)
  // Gives a fresh shot the shape of a picked attachment. It is the only one in its list, so the
  // fixed id can't clash. The camera is closed first, so that it doesn't lie over the wait for the
  // AI.
  const fromCamera = (taken: Pick<Attachment, 'type' | 'url' | 'duration'>) => {
    stopAsking()
    fromMedia([{ id: 'pick-0', sizeBytes: 0, ...taken }])
  }
  return (
    <>
      <BottomSheet visible={visible && !hasShortcut} onClose={onClose} dragWholeArea={false}>
        <WriteMenu byHand={byHand} withAi={Object.values(withAi)} onChoose={choose} />
      </BottomSheet>
      <VoiceRecordSheet
        visible={isAsking && asked === 'voice'}
        confirmOnStop
        minSeconds={2}
        hint={'편지에 쓰고 싶은 말을 대충 들려주세요\n목소리는 남기지 않고 글로 옮겨요'}
        onClose={stopAsking}
        onAttach={fromVoice}
      />
      <InstructionSheet
        branch="write"
        visible={isAsking && asked === 'oneline'}
        onClose={stopAsking}
        ask={instruction => aiService.fromInstruction({ instruction, tone, ...reader, notes: recipient?.notes })}
        onAnswer={({ title, draft, help }) => startWritten({ draft: { title, body: draft }, isByAi: true, help })}
      />
      <LinkSheet
        visible={isAsking && asked === 'url'}
        onClose={stopAsking}
        onLink={async (link, hint) =>
          startWritten(await waitFor('link', beginningFromLink(link, hint, reader ?? { tone })))
        }
      />
      <PostcardCameraModal
        visible={isAsking && asked === 'camera'}
        onClose={stopAsking}
        onPhoto={({ uri }) => fromCamera({ type: 'photo', url: uri, duration: null })}
        onVideo={({ uri, sec }) => fromCamera({ type: 'video', url: uri, duration: sec })}
        onNoPermission={showCameraRefusal}
      />
      <AiBusyOverlay active={awaited !== null} messages={WAIT_LINES[awaited ?? 'link']} />
    </>
  )
}

/** The write menu: the ways to begin a letter, and what those of the AI ask for first. */
export function ComposeSheet(props: Props) {
  const isSignedIn = useAuthStore(store => store.token !== null)
  // What decides the tone isn't asked for at every start of the app, but when the menu first opens.
  const [wasOpened, setOpened] = useState(false)
  // Once opened, the ways stay mounted after the menu closes, because the sheets, the camera and
  // the wait for the AI live in them. Signing out unmounts them, and with them what was being
  // asked.
  const isNeeded = isSignedIn && (wasOpened || props.visible)
  // Set while rendering, which React answers with another render at once. At the first opening
  // `isNeeded` is true and `wasOpened` false; the next render finds both true and stops there.
  if (isNeeded !== wasOpened) setOpened(isNeeded)
  return isNeeded && <Ways {...props} />
}

/*
 * Puts the kit's moving pieces on one page, where they can be set off by hand. Most samples go
 * through `Replay`, which counts the plays and hands the number to a render function; the content
 * starts over by taking it as a key or as a prop. The chip row and the spinning samples are
 * components of their own, with their own state and hooks. The other samples share one press
 * counter, which is shown in a sample's title.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { BounceCard, PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { PopChip } from '@/components/kit/chips/PopChip'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { RiseIn, RiseStack } from '@/components/kit/motion/RiseIn'
import { SparkleSpin } from '@/components/kit/motion/SparkleSpin'
import { useAvatarSpin, useIconSpinLoop } from '@/components/kit/motion/spins'
import { GuardianNudgeBanner } from '@/components/kit/notices/GuardianNudgeBanner'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { BouncingDots } from '@/components/kit/states/BouncingDots'
import { LoadingDotsPill } from '@/components/kit/states/LoadingDotsPill'
import { FreshOverlay, SkeletonSuggestionCard } from '@/components/kit/states/SkeletonSuggestionCard'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { nameAvatar } from '@/services/people/avatars'
import { Sample } from './Sample'

/**
 * Twelve names make a row long enough to scroll on a phone. They serve as keys and as the names
 * under which chips are found, so no two may be alike.
 */
const NAMES = ['엄마', '아빠', '민준', '지수', '할머니', '서연', '도윤', '하은', '이모', '친구들', '선생님', '나']

/** Plays its content anew at a press: most effects are seen only once. */
function Replay({ name, children }: { name: string; children: (plays: number) => ReactNode }) {
  // Grows by one at each press, so no play has the number of an earlier one. Content that takes it
  // as its key is therefore mounted anew each time.
  const [plays, setPlays] = useState(0)
  return (
    <Sample name={name}>
      {children(plays)}
      <UnderlineButton onPress={() => setPlays(plays + 1)}>{`${name} 다시`}</UnderlineButton>
    </Sample>
  )
}

/**
 * A row of chips in which the chosen one changes colour and is brought to the centre. The hook
 * knows the chips by name: the name given to `onChipLayout` must be the one later given to
 * `scrollToChip` and `centerChip`.
 */
function ChipRow() {
  const { card, soil, sage } = useColors()
  const [chosen, setChosen] = useState('엄마')
  // `row` holds what is left, of which the scroll view uses three handlers: for scrolling, for its
  // own layout and for the size of its content. They keep the hook informed of what it can't see
  // itself.
  const { scrollRef, onChipLayout, scrollToChip, centerChip, replayIntro, ...row } = useAutoScrollChip({
    introPeek: true,
    introEaseOutMs: 1000,
  })
  // Runs after the first render, and again only when the hook returns another function. Whatever
  // `scrollToChip` returns goes to React as the cleanup, so it must be a function or nothing.
  useEffect(() => scrollToChip('엄마'), [scrollToChip])
  const choose = (name: string) => {
    setChosen(name)
    centerChip(name)
  }
  // The layout handler sits on the outermost view of a chip, a direct child of the scrolled
  // content. Further in, the reported place would be relative to a wrapper and not to the row. The
  // throttle of 16 ms lets through about one scroll event a frame at 60 frames a second.
  return (
    <Sample name="useAutoScrollChip, BounceChip">
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        ref={scrollRef}
        onScroll={row.onScroll}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
        scrollEventThrottle={16}
        contentContainerStyle={styles.chips}
      >
        {NAMES.map(name => (
          <View key={name} onLayout={onChipLayout(name)}>
            <BounceChip active={name === chosen}>
              <TapScale
                onPress={() => choose(name)}
                style={[styles.chip, { backgroundColor: name === chosen ? sage[500] : card }]}
              >
                <Text style={[styles.chipText, { color: name === chosen ? '#FFFFFF' : soil[900] }]}>{name}</Text>
              </TapScale>
            </BounceChip>
          </View>
        ))}
      </ScrollView>
      <UnderlineButton onPress={replayIntro}>끝부터 다시 보기</UnderlineButton>
    </Sample>
  )
}

/**
 * Shows spins that run by themselves and one that belongs to a picture. The button swaps the name
 * between two people, which hands the avatar hook a new name and a new picture together.
 */
function SpinSamples() {
  const { red, soil } = useColors()
  const [name, setName] = useState('민준')
  // The hook's result has two parts that belong together: `style` goes on the animated view and
  // `uri` on the image inside it. Taking the picture straight from `nameAvatar` would bypass the
  // hook.
  const avatar = useAvatarSpin(name, nameAvatar(name), true)
  const { rotateY } = useIconSpinLoop()
  // The badge's `perspective` comes before `rotateY` in the transform. Without it the badge would
  // only seem to grow narrower and wider, with no depth to the turn.
  return (
    <Sample name="SparkleSpin, useIconSpinLoop, useAvatarSpin">
      <View style={styles.row}>
        <SparkleSpin />
        <SparkleSpin size={32} />
        <Animated.View
          style={[styles.badge, { backgroundColor: red[600], transform: [{ perspective: 800 }, { rotateY }] }]}
        >
          <Text style={styles.badgeText}>!</Text>
        </Animated.View>
        <Animated.View style={avatar.style}>
          <RetryImage uri={avatar.uri} style={styles.avatar} />
        </Animated.View>
        <UnderlineButton onPress={() => setName(name === '민준' ? '지수' : '민준')}>사진 바꾸기</UnderlineButton>
      </View>
      <BouncingDots color={soil[900]} />
    </Sample>
  )
}

/**
 * The first sample numbers its four cards 0 to 3, and the stack in the next group starts at 4, so
 * that its numbers carry on from there. Changing how many names are sliced off means changing
 * `startIndex` too.
 */
export function EffectSamples() {
  const colors = useColors()
  // Raised by the press cards, the plus icon, the nudge banner and the pop chips alike.
  const [presses, setPresses] = useState(0)
  // One flag drives both speech bubbles. Only the second is given a time limit, of 3000 ms.
  const [isHinting, setHinting] = useState(false)
  const press = () => setPresses(presses + 1)
  const ink = { color: colors.soil[900] }
  const box = [styles.card, { backgroundColor: colors.card }]
  // Samples replay in different ways. `RiseIn` takes the count as `playKey` and stays mounted,
  // while others take it as their key. The nudge banner uses both: `pulseKey` changes at each
  // play, its key only at every second one. Plays 0 and 1 both give key 0, so the first press
  // changes the pulse alone; play 2 gives key 1 and mounts the banner anew. For the fresh overlay
  // the key sits on the overlay itself, so the card beneath it stays.
  return (
    <>
      <Replay name="RiseIn">
        {plays => (
          <View style={styles.blocks}>
            {NAMES.slice(0, 4).map((name, i) => (
              <RiseIn key={name} index={i} playKey={plays}>
                <View style={box}>
                  <Text style={ink}>{name}</Text>
                </View>
              </RiseIn>
            ))}
          </View>
        )}
      </Replay>
      <ChipRow />
      <Sample name={`RiseStack, PressCard, BounceCard, TapScale: ${presses}번 눌렀어요`}>
        <RiseStack startIndex={4} style={styles.blocks}>
          <PressCard onPress={press} style={box}>
            <Text style={ink}>움직이지 않아요</Text>
          </PressCard>
          <PressCard onPress={press} style={box} tension>
            <Text style={ink}>눌리면 작아져요</Text>
          </PressCard>
          <BounceCard onPress={press} cardStyle={box}>
            <Text style={ink}>자리를 지켜요</Text>
          </BounceCard>
        </RiseStack>
        <View style={styles.row}>
          <TapScale onPress={press} aria-label="더하기">
            <PlusIcon size={28} color={colors.soil[900]} />
          </TapScale>
        </View>
      </Sample>
      <SpinSamples />
      <Sample name="SpeechBubble">
        <View style={styles.hints}>
          <SpeechBubble
            visible={isHinting}
            text="여기에서 사람을 더할 수 있어요"
            position={{ top: 46, right: 0 }}
            tailSide="top"
            tailFrom="right"
            tailOffset={40}
          />
          <SpeechBubble
            visible={isHinting}
            text="아래를 가리켜요"
            position={{ bottom: 10, left: 0 }}
            tailOffset={40}
            hideAfterMs={3000}
          />
          <UnderlineButton style={styles.hintButton} onPress={() => setHinting(!isHinting)}>
            말풍선
          </UnderlineButton>
        </View>
      </Sample>
      <Replay name="GuardianNudgeBanner">
        {plays => <GuardianNudgeBanner key={Math.floor(plays / 2)} onPress={press} startWhen pulseKey={plays} />}
      </Replay>
      <Replay name="PopChip">
        {plays => (
          <View style={styles.row} key={plays}>
            <PopChip pop onPress={press} style={[styles.chip, { backgroundColor: colors.card }]}>
              <Text style={ink}>방금 더했어요</Text>
            </PopChip>
            <PopChip pop={false} onPress={press} style={[styles.chip, { backgroundColor: colors.card }]}>
              <Text style={ink}>처음부터 있었어요</Text>
            </PopChip>
          </View>
        )}
      </Replay>
      <Replay name="FadeUpView">
        {plays => (
          <FadeUpView key={plays} style={box}>
            <Text style={ink}>조용히 떠올라요</Text>
          </FadeUpView>
        )}
      </Replay>
      <Replay name="SkeletonSuggestionCard">
        {plays => (
          <View key={plays}>
            <SkeletonSuggestionCard label="오늘의 편지" seed={1} mediaCount={2} />
            <SkeletonSuggestionCard square />
          </View>
        )}
      </Replay>
      <Replay name="FreshOverlay">
        {plays => (
          <View style={[styles.card, styles.fresh, { backgroundColor: colors.card }]}>
            <Text style={ink}>갓 도착한 제안</Text>
            <FreshOverlay key={plays} />
          </View>
        )}
      </Replay>
      <Replay name="LoadingDotsPill">
        {plays => (
          <View style={styles.pill}>
            <LoadingDotsPill key={plays} />
          </View>
        )}
      </Replay>
    </>
  )
}

/**
 * The radius of `badge` and `avatar` is half their side, 15 of 30 and 40 of 80, which makes them
 * circles, so size and radius must change together. `hints` has a fixed height to leave room for
 * the bubbles, which are given distances from the top and from the bottom.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: vs(12) },
  blocks: { gap: vs(8) },
  card: { padding: vs(16), borderRadius: radius.lg, ...CARD_SHADOW },
  fresh: { height: 200 },
  chips: { gap: vs(8) },
  chip: { paddingVertical: pv(10), paddingHorizontal: vs(16), borderRadius: radius.full },
  chipText: { fontSize: 16, fontWeight: 600 },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  badgeText: { fontSize: 17, fontWeight: 700, color: '#FFFFFF' },
  avatar: { width: 80, height: 80, borderRadius: 40 },
  hints: { height: 180 },
  hintButton: { alignSelf: 'flex-end', padding: vs(10) },
  pill: { height: 270 },
})

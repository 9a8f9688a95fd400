/*
 * Gathers the pictures of the kit on one page: photos that load or fail, a card that flips,
 * avatars, chips, icons in several sizes, skeletons and images with dark twins. The icon lists at
 * the top are mapped into rows, so adding an icon to a list is enough to show it. The flip card
 * keeps its state in a component of its own, so turning it does not render the rest again. The
 * only state of the page itself is the chosen avatar.
 */
import { type ComponentType, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import { FlipButton } from '@/components/kit/buttons/FlipButton'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { useFlipCard } from '@/components/kit/motion/flipCard'
import { DARK_TWINS } from '@/components/kit/pictures/darkIcons'
import {
  ArrowUpCircleIcon,
  BanIcon,
  BoldCheck,
  DoubleCheckIcon,
  FlagIcon,
  GoogleIcon,
  LockIcon,
  MailIcon,
  MenuIconSlot,
  MuteIcon,
  PencilLineIcon,
  PeopleIcon,
  PhoneIcon,
  PlusIcon,
  ShareIcon,
  ShieldCheckIcon,
  SparkleIcon,
  TabBarIcon,
  TrashIcon,
  VoiceProfileDrawn,
} from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { ServiceAvatar } from '@/components/kit/pictures/ServiceAvatar'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { vs } from '@/components/kit/scale'
import {
  Skeleton,
  SkeletonBlock,
  SkeletonDots,
  SkeletonDotsInline,
  SkeletonTimelineCard,
} from '@/components/kit/states/Skeleton'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { nameAvatar } from '@/services/people/avatars'
import { Sample } from './Sample'

/**
 * Drawn twice: inside MenuIconSlot without a size, so that each icon uses its own default, and
 * then at 56 beside the single icons.
 */
const MENU_ICONS = [LockIcon, BanIcon, TrashIcon, MuteIcon, FlagIcon, PeopleIcon, ShareIcon]
/**
 * The shared type lets these be mapped together with the same size and color props. An icon that
 * demands a further prop fails to compile here, not in the row that draws it.
 */
const SINGLE_ICONS: ComponentType<{ size: number; color: string }>[] = [
  PencilLineIcon,
  PlusIcon,
  BoldCheck,
  DoubleCheckIcon,
  VoiceProfileDrawn,
]
/**
 * The const assertion keeps the names as literals, which gives TabBarIcon a narrow name instead of
 * any string. Each name is drawn unfilled and then filled, which is why the key there needs both
 * parts. One row holds 5 × 2 tab icons and 6 sign icons, 16 in all, and the four sizes make 64.
 */
const TAB_ICONS = ['home', 'mail', 'write', 'people', 'me'] as const
/**
 * Borrows its type from SINGLE_ICONS, so both lists accept the same props. These icons follow the
 * tab icons in the size rows.
 */
const SIGN_ICONS: typeof SINGLE_ICONS = [
  PhoneIcon,
  MailIcon,
  GoogleIcon,
  ShieldCheckIcon,
  ArrowUpCircleIcon,
  SparkleIcon,
]
/**
 * The .invalid domain is reserved and does not resolve, so loading from it fails without depending
 * on any server. RetryImage gets it once with a second address and once without, which shows both
 * outcomes of a failure.
 */
const NOWHERE = 'https://nowhere.invalid/photo.jpg'

/**
 * The hook needs the width of the card, which is known only after layout, so onLayout feeds it
 * back through state. The gesture and the button both act on the same hook, and its two styles
 * turn the two faces. GestureDetector must stay inside GestureHandlerRootView for the swipe to be
 * recognized.
 */
function FlipCardSample() {
  const colors = useColors()
  // Shown in the sample's name, next to the side that is up, so that a flip can be checked by eye.
  const [lifts, setLifts] = useState(0)
  // Zero until the first layout. A later change of width, as when the window is resized, comes in
  // the same way.
  const [size, setSize] = useState(0)
  // Counts only the calls that report a lift: true, false, true takes the count from 0 to 2. The
  // updater form reads the latest count, so calls that come close together are all counted.
  const onFlip = (isLifted: boolean) => setLifts(count => count + (isLifted ? 1 : 0))
  const { flipped, toggle, swipe, frontStyle, backStyle } = useFlipCard({ enabled: true, size, onFlip })
  return (
    <Sample name={`useFlipCard, FlipButton: ${flipped ? '뒷면' : '앞면'}, ${lifts}번 들었어요`}>
      <GestureHandlerRootView>
        <GestureDetector gesture={swipe}>
          <View style={styles.flip} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout.width)}>
            <Animated.View style={[styles.face, { backgroundColor: colors.amber[500] }, frontStyle]}>
              <Text style={styles.faceText}>앞면</Text>
            </Animated.View>
            <Animated.View style={[styles.face, { backgroundColor: colors.blue[600] }, backStyle]}>
              <Text style={styles.faceText}>뒷면</Text>
            </Animated.View>
            <FlipButton size={40} onPress={() => toggle()} style={styles.flipButton} />
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
    </Sample>
  )
}

/**
 * The photo row goes through the four cases in the order its name lists them: a good address, a
 * bad one with a fallback, a bad one alone, and null.
 */
export function ImageSamples() {
  const { soil, card } = useColors()
  // Holds a name, not an index. It equals one of the two names in the avatar row, so exactly one
  // avatar starts out selected, and pressing the selected one again changes nothing.
  const [chosen, setChosen] = useState('민준')
  return (
    <>
      <Sample name="RetryImage: 사진, 다른 주소, 실패, 주소 없음">
        <View style={styles.row}>
          <RetryImage uri={nameAvatar('민준')} style={styles.picture} />
          <RetryImage uri={NOWHERE} fallbackUri={nameAvatar('지수')} style={styles.picture} />
          <RetryImage uri={NOWHERE} style={styles.picture} />
          <RetryImage uri={null} style={styles.picture} />
        </View>
      </Sample>
      <FlipCardSample />
      <Sample name="SelectableAvatar, ServiceAvatar">
        <View style={styles.row}>
          {['민준', '지수'].map(name => (
            <PressCard key={name} onPress={() => setChosen(name)} aria-label={name}>
              <SelectableAvatar size={72} selected={chosen === name}>
                <RetryImage uri={nameAvatar(name)} style={styles.avatar} />
              </SelectableAvatar>
            </PressCard>
          ))}
          <ServiceAvatar />
          <ServiceAvatar size={72} />
        </View>
      </Sample>
      <Sample name="ModeChip">
        <View style={styles.row}>
          <ModeChip label="예약" />
          <ModeChip label="곧" red />
          <ModeChip label="안 읽음" sparkle />
          <ModeChip label="예약" translucent />
          <ModeChip label="곧" red translucent />
          <ModeChip label="안 읽음" sparkle translucent />
        </View>
      </Sample>
      <Sample name="MenuIconSlot">
        <View style={styles.row}>
          {MENU_ICONS.map((Icon, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the icons never change places
            <MenuIconSlot key={i}>
              <Icon color={soil[900]} />
            </MenuIconSlot>
          ))}
        </View>
        <View style={styles.row}>
          {[...MENU_ICONS, ...SINGLE_ICONS].map((Icon, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the icons never change places
            <Icon key={i} size={56} color={soil[900]} />
          ))}
        </View>
      </Sample>
      <Sample name="TabBarIcon, PhoneIcon …">
        {[24, 28, 56, 90].map(size => (
          <View key={size} style={styles.row}>
            {[false, true].flatMap(filled =>
              TAB_ICONS.map(name => (
                <TabBarIcon key={`${name} ${filled}`} name={name} size={size} color={soil[900]} filled={filled} />
              )),
            )}
            {SIGN_ICONS.map((Icon, i) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the icons never change places
              <Icon key={i} size={size} color={soil[900]} />
            ))}
          </View>
        ))}
      </Sample>
      <Sample name="Skeleton">
        <View style={styles.row}>
          <Skeleton style={styles.picture} />
          <Skeleton style={styles.picture} />
          <View style={styles.blocks}>
            <SkeletonBlock width={120} height={16} />
            <SkeletonBlock width="80%" height={24} />
          </View>
        </View>
        <View style={styles.row}>
          <SkeletonDots textStyle={[styles.figure, { color: soil[900] }]} />
          <Text style={[styles.figure, { color: soil[900] }]}>
            편지 <SkeletonDotsInline />통
          </Text>
        </View>
        <SkeletonTimelineCard />
      </Sample>
      <Sample name="ThemedImage">
        <View style={[styles.icons, { backgroundColor: card }]}>
          {[...DARK_TWINS.keys()].map((icon, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the icons never change places
            <ThemedImage key={i} source={icon} style={styles.icon} resizeMode="contain" />
          ))}
        </View>
      </Sample>
    </>
  )
}

/**
 * The avatar picture is 66 wide for a SelectableAvatar of 72, which leaves 6 for what is drawn
 * around it, and its radius of 33 is half its width, making a circle. Both faces of the flip card
 * are absolute with all edges at 0, so they cover the same area. The card then gets no height from
 * them and needs its fixed 220.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: vs(12) },
  picture: { width: 80, height: 80, borderRadius: radius.md },
  avatar: { width: 66, height: 66, borderRadius: 33 },
  blocks: { flex: 1, gap: vs(8) },
  figure: { fontSize: 28, fontWeight: 700 },
  flip: { height: 220 },
  face: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    borderRadius: radius.lg,
    alignItems: 'center',
    justifyContent: 'center',
  },
  faceText: { fontSize: 28, fontWeight: 700, color: '#FFFFFF' },
  flipButton: { position: 'absolute', right: vs(12), bottom: vs(12) },
  icons: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(10), padding: vs(14), borderRadius: radius.lg },
  icon: { width: 48, height: 48 },
})

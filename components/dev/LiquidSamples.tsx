/*
 * Shows the liquid in its various forms: bottles, the color sheet, a filling backdrop, level
 * previews, the logo and the splash. The color lives in a shared store, so confirming one in the
 * sheet also reaches the level and backdrop samples, while a color that is only being previewed
 * stays in local state and tints just the row of bottles. Animations are replayed by changing a
 * key, which makes React mount the component anew.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { VeluLogo } from '@/components/kit/liquid/bottle/VeluLogo'
import { VeluSplash } from '@/components/kit/liquid/bottle/VeluSplash'
import { VeluColorSheet } from '@/components/kit/liquid/color/VeluColorSheet'
import { VeluColorWheelButton } from '@/components/kit/liquid/color/VeluColorWheelButton'
import { VeluFillBackdrop } from '@/components/kit/liquid/VeluFillBackdrop'
import { VeluLevelPreview } from '@/components/kit/liquid/VeluLevelPreview'
import { BannerPreviewContext } from '@/components/kit/notices/bannerPreview'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { veluOnColor } from '@/domain/wallet/veluColor'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { Sample } from './Sample'
import { TiltPanel } from './TiltPanel'

/** Many bottles at different levels: what they cost is measured here. */
export function BottleShelf({ count, width }: { count: number; width: number }) {
  // The levels rise in equal steps and end at a full bottle: a count of 4 gives 0.25, 0.5, 0.75
  // and 1. No bottle is empty, and a count of 0 leaves an empty row. The levels differ from each
  // other, so they can serve as keys.
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, i) => (i + 1) / count).map(level => (
        <AnimatedVeluBottle key={level} width={width} level={level} />
      ))}
    </View>
  )
}

/**
 * A fixed square that clips its children, so liquid and text cannot run over the rounded corners.
 */
function Tile({ children }: { children: ReactNode }) {
  return <View style={[styles.tile, { backgroundColor: useColors().card }]}>{children}</View>
}

function LevelSamples() {
  const colors = useColors()
  // Read from the store to find a text color that suits the liquid. The selector keeps this
  // component from rendering again when other parts of the store change.
  const liquidColor = useVeluColorStore(store => store.color)
  // Switches between 30 and 80, and the button shows the current value. Only the third tile uses
  // it, so a press shows how a level moves to another one.
  const [fillPct, setFillPct] = useState(30)
  // Goes from false to true and has no way back here, so the second tile rises once for each time
  // this component is mounted.
  const [risen, setRisen] = useState(false)
  // Makes the same word in a given color. The first tile uses it twice in the same place: as the
  // overlay, in the color meant for text on liquid, and underneath (zIndex -1), in a soil tone.
  const name = (color: string) => <Text style={[styles.name, { color }]}>벨루</Text>
  return (
    <>
      <View style={styles.row}>
        <Tile>
          <VeluLevelPreview fillPct={50} overlay={name(veluOnColor(liquidColor))} />
          <View style={styles.under}>{name(colors.soil[400])}</View>
        </Tile>
        <Tile>
          <VeluLevelPreview fillPct={70} riseWhen={risen} lively />
        </Tile>
        <Tile>
          <VeluLevelPreview fillPct={fillPct} riseWhen smoothFill veluOpacity={0.5} />
        </Tile>
        <Tile>
          <BannerPreviewContext value>
            <VeluLevelPreview fillPct={40} />
          </BannerPreviewContext>
        </Tile>
      </View>
      <View style={styles.row}>
        <UnderlineButton onPress={() => setRisen(true)}>차오르기</UnderlineButton>
        <UnderlineButton onPress={() => setFillPct(fillPct === 30 ? 80 : 30)}>{`${fillPct}%`}</UnderlineButton>
      </View>
    </>
  )
}

function BackdropSample() {
  const color = useVeluColorStore(store => store.color)
  // Lives outside the keyed backdrop, so the count survives each restart and goes on from 1 to 2
  // when the second round is full.
  const [filled, setFilled] = useState(0)
  // Used as the key of the backdrop: a new number unmounts the old one and starts the next from
  // the beginning.
  const [round, setRound] = useState(0)
  return (
    <>
      <View style={[styles.stage, { backgroundColor: useColors().card }]}>
        <VeluFillBackdrop key={round} color={color} targetPct={60} onFilled={() => setFilled(times => times + 1)} />
      </View>
      <UnderlineButton onPress={() => setRound(round + 1)}>{`다시 채우기 (${filled}번 참)`}</UnderlineButton>
    </>
  )
}

/** The liquid in every form the app has. */
export function LiquidSamples() {
  const { color, setColor } = useVeluColorStore()
  // Null means that no color is being tried, and the bottles then fall back to the stored one.
  const [preview, setPreview] = useState<string | null>(null)
  const [isChoosing, setIsChoosing] = useState(false)
  // Also a key, but only for the moving logo, so the small still one beside it is not mounted
  // again.
  const [logo, setLogo] = useState(0)
  return (
    <>
      <Sample name="기울이기">
        <TiltPanel />
      </Sample>
      <Sample name="병">
        <View style={styles.row}>
          <AnimatedVeluBottle width={24} level={0.6} bold color={preview ?? color} />
          <AnimatedVeluBottle width={40} level={0.6} bold color={preview ?? color} />
          <AnimatedVeluBottle width={60} level={0.6} color={preview ?? color} />
          <AnimatedVeluBottle width={140} level={0.6} innerWhite riseFromBottom color={preview ?? color} />
        </View>
      </Sample>
      <Sample name="색">
        <VeluColorWheelButton onPress={() => setIsChoosing(true)} />
        <VeluColorSheet
          visible={isChoosing}
          onClose={() => setIsChoosing(false)}
          current={color}
          onPreview={setPreview}
          onConfirm={chosen => {
            // The chosen color goes into the store in the same handler that drops the preview.
            // React applies the updates together, so the bottles pass from the previewed color to
            // the stored one without showing the old color between.
            setColor(chosen)
            setPreview(null)
            setIsChoosing(false)
          }}
        />
      </Sample>
      <Sample name="채워지는 배경">
        <BackdropSample />
      </Sample>
      <Sample name="높이">
        <LevelSamples />
      </Sample>
      <Sample name="로고">
        <VeluLogo key={logo} motion />
        <VeluLogo width={80} />
        <UnderlineButton onPress={() => setLogo(logo + 1)}>다시 보기</UnderlineButton>
      </Sample>
      <Sample name="시작 화면">
        <VeluSplash style={styles.stage} />
      </Sample>
    </>
  )
}

/**
 * The line height of the word equals the tile's 84, which centers a single line from top to
 * bottom. If one changes, the other has to follow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: vs(6) },
  tile: { width: 84, height: 84, borderRadius: radius.lg, overflow: 'hidden' },
  under: { position: 'absolute', zIndex: -1 },
  name: { fontSize: 30, lineHeight: 84, width: 84, textAlign: 'center' },
  stage: { height: 320, borderRadius: radius.lg, overflow: 'hidden' },
})

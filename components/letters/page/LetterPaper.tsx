import { createContext, type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { fvf, pv, SCREEN_SCALE, vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { CARD_SHADOW, fonts, letterText, radius, useColors } from '@/components/kit/theme'
import { TalvoSignature } from '@/components/letters/TalvoSignature'
import { TitleLine } from '@/components/letters/text/TitleLine'
import { SignatureView } from '@/components/media/SignatureView'
import { NarrationTile, type ShownNarration } from '@/components/narration/NarrationTile'
import { PaperLayer } from '@/components/paper/PaperLayer'
import { PostmarkLayer } from '@/components/paper/PostmarkLayer'
import { paperCardStyle } from '@/components/paper/paperCardStyle'
import { shownTitle } from '@/domain/delivery/letterRecord'
import { keyedTexts } from '@/domain/keyedTexts'
import { type SignOffFacts, signTextOf } from '@/domain/letters/text/signOff'
import { layoutTitle } from '@/domain/letters/text/titleLayout'
import {
  paperBottomGap,
  paperInfo,
  paperInset,
  paperTitleGap,
  paperTopGap,
  type Stationery,
} from '@/domain/paper/papers'
import { postmarkZone } from '@/domain/paper/postmark'
import { useThemeMode } from '@/stores/look/theme'

const SIDE = vs(20)
const FOOT = pv(26)

/** The paper around a sign-off: its edges cut off the postmark. */
const PaperContext = createContext<Stationery>(undefined)

type PaperProps = {
  paper?: Stationery
  /** The letter's id: the same letter always lies on the same sheet. */
  seed: string
  /** `LetterTitle`, `LetterBody`, `LetterPhotos` and `SignOff`; or the gate of a sealed letter. */
  children: ReactNode
}

/** The sheet of stationery that a letter is written on. */
export function LetterPaper({ paper, seed, children }: PaperProps) {
  const { card } = useColors()
  const paperStyle = paperCardStyle(paper, useThemeMode())
  const room = {
    marginTop: paperTopGap(paper),
    marginBottom: paperBottomGap(paper),
    paddingTop: pv(32) + paperTitleGap(paper),
  }
  return (
    <View style={[styles.sheet, { backgroundColor: card }, CARD_SHADOW, paperStyle, room]}>
      <PaperLayer id={paper} seed={seed} />
      <PaperContext value={paper}>{children}</PaperContext>
    </View>
  )
}

const Rule = ({ above, below }: { above: number; below: number }) => (
  <View style={{ height: 1, marginTop: above, marginBottom: below, backgroundColor: useColors().hairlineStrong }} />
)

/** A letter's title, and the rule under it. `style` goes over the theme's: the reader's font. */
export function LetterTitle({ title, style }: { title: string | null | undefined; style?: StyleProp<TextStyle> }) {
  const face = [letterText(useColors()).title, style]
  return (
    <>
      <View accessible role="heading">
        {keyedTexts(layoutTitle(shownTitle(title))).map(({ key, text: line }) => (
          <TitleLine key={key} line={line} style={face} />
        ))}
      </View>
      <Rule above={vs(18)} below={vs(18)} />
    </>
  )
}

/** Between title and body: the letter's narration video, if it has one. */
export const LetterNarration = ({ shown }: { shown: ShownNarration }) => (
  <NarrationTile shown={shown} style={styles.narration} />
)

type SignOffProps = SignOffFacts & {
  /** The room above the rule. */
  gap?: number
  /** The row of a narration stands above, close by, and is not to be stamped. */
  followsRow?: boolean
}

/** The end of a letter: when and by whom it was written, the signature and the postmark. */
export function SignOff({ writtenAt, signedBy, signature, postmark, followsRow, gap = 70 }: SignOffProps) {
  const { soil } = useColors()
  const paper = useContext(PaperContext)
  const gapHeight = vs(followsRow ? 24 : gap)
  const zone = postmark && (followsRow ? 'sign' : postmarkZone(postmark.seed))
  const mark = postmark && zone && (
    <PostmarkLayer
      date={new Date(postmark.date)}
      seed={postmark.seed}
      zone={zone}
      gapHeight={gapHeight}
      bleedX={SIDE - paperInset(paper)}
      bleedBottom={FOOT - paperInset(paper)}
      radius={paperInfo(paper).radius ?? radius.lg}
    />
  )
  return (
    <>
      {zone !== 'sign' && mark}
      <Rule above={gapHeight} below={vs(9)} />
      <View style={styles.signOff}>
        <DigitTightText text={signTextOf({ writtenAt, signedBy })} style={[styles.signLine, { color: soil[700] }]} />
        {signature && (
          <View style={styles.signature}>
            {signature === 'service' ? (
              <TalvoSignature color={soil[800]} height={46 * SCREEN_SCALE} />
            ) : (
              <SignatureView
                signature={signature}
                color={soil[800]}
                height={44 * SCREEN_SCALE}
                maxWidth={150 * SCREEN_SCALE}
                strokePx={2 * SCREEN_SCALE}
                pullRight={vs(11)}
              />
            )}
          </View>
        )}
        {zone === 'sign' && mark}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: SIDE, paddingBottom: FOOT, borderRadius: radius.lg },
  narration: { marginBottom: vs(22) },
  signOff: { alignItems: 'flex-end', paddingVertical: vs(14) },
  signLine: { fontFamily: fonts.letter, fontSize: fvf(15), lineHeight: fvf(22), letterSpacing: -1, textAlign: 'right' },
  signature: { marginTop: 2 + vs(8) },
})

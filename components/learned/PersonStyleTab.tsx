/*
 * Picks one view for how the user writes to a person: failure, spinner, not open yet, still
 * reading, too little to go on, or the style itself. The record of the letters comes through
 * useLearned and decides among them in that order. Only the last view mounts PersonStyle, which
 * then requests the style type on its own and reports a fresh one as seen. The phrase that
 * addresses the person is built once in the tab and handed down to the texts that need it.
 */
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { RiseIn, RiseStack } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { withCasualEge } from '@/domain/people/names'
import { personStyleRules, styleNeedHeadline, styleNeedStatus } from '@/domain/people/styleTexts'
import type { LetterMemory } from '@/domain/records/learned/letterMemory'
import type { StyleSection, StyleType } from '@/domain/records/learned/styleType'
import { PERSON_STYLE_LETTERS_NEEDED } from '@/domain/records/learned/styleType'
import type { Recipient } from '@/domain/records/people/recipient'
import { letterMemoryQuery, personStyleTypeQuery, useStyleTypeSeen } from '@/services/learned/letterMemoryQueries'
import { LearnedFailure } from './LearnedFailure'
import { LearningStatus } from './LearningStatus'
import { StyleBasisBanner } from './StyleBasisBanner'
import { StyleCard, StyleCardText, StyleClosing, StyleNote, StyleProgressHint, StyleSectionCard } from './StyleCards'
import { StyleTypeBanner } from './StyleTypeBanner'
import { useLearned } from './useLearned'
import { useSeenReport } from './useSeenReport'

/** From so many letters on a style is no longer a first impression. */
const LETTERS_ENOUGH = 5

/**
 * When the styles are the same, the differences are left out even if some were sent. Labels serve
 * as keys, so they have to differ from one another.
 */
function Comparison({ to, compare }: { to: string; compare: NonNullable<StyleType['compare']> }) {
  const { stone } = useColors()
  return (
    <StyleCard title="평소 말투와 비교">
      {compare.same && <StyleCardText>평소 쓰는 말투와 거의 같아요.</StyleCardText>}
      {!compare.same &&
        compare.diffs.map(({ label, usual, here }) => (
          <View key={label} style={styles.difference}>
            <Text style={[styles.label, { color: stone[500] }]}>{label}</Text>
            <StyleCardText>{`평소 ${usual} → ${to}는 ${here}`}</StyleCardText>
          </View>
        ))}
    </StyleCard>
  )
}

type StyleProps = {
  recipientId: string
  avatarUri: string
  /** Such as 엄마께. */
  to: string
  /**
   * Taken from useLearned in the tab and not from the moment PersonStyle mounts, which can be much
   * later if the first reading was waited for.
   */
  mountedAt: number
  eligible: number
  sections: StyleSection[]
}

/**
 * The cards rise in by index: 0 for the banner or hint, 1 for the comparison, 2 for the rules, and
 * the sections from 3 on. A missing comparison leaves its index unused, so the others keep theirs.
 * The closing remark counts down to LETTERS_ENOUGH: with 3 eligible letters it asks for 2 more,
 * and from 5 on it is null.
 */
function PersonStyle({ recipientId, to, avatarUri, mountedAt, eligible, sections }: StyleProps) {
  // Only the top place waits for the type; the sections are there already. If the request fails,
  // loading ends without data and the progress hint is shown with an undefined type.
  const { data: type, isLoading } = useQuery(personStyleTypeQuery(recipientId))
  const { mutate: markSeen } = useStyleTypeSeen(recipientId)
  // The key is empty while the type is loading or isn't new. Recipient and kind are both in it, so
  // a new type of another person or of another kind counts as something else to report.
  useSeenReport(type?.fresh && `${recipientId} ${type.fresh.kind}`, markSeen)
  return (
    <View style={styles.blocks}>
      {!isLoading && (
        <RiseIn index={0} playKey={0}>
          {type?.line ? (
            <StyleTypeBanner
              info={type}
              line={type.line}
              avatar={avatarUri}
              who={`${to} 쓰는 말투`}
              mountedAt={mountedAt}
            />
          ) : (
            <StyleProgressHint avatar={avatarUri} lead={`${to} 쓴 편지에서 읽은 말투예요.`} type={type} />
          )}
        </RiseIn>
      )}
      {type?.line && type.compare && (
        <RiseIn index={1} playKey={0}>
          <Comparison to={to} compare={type.compare} />
        </RiseIn>
      )}
      <RiseIn index={2} playKey={0}>
        <StyleBasisBanner eligible={eligible} linesOverride={personStyleRules(to, eligible)} />
      </RiseIn>
      <RiseStack startIndex={3} style={styles.blocks}>
        {sections.map(section => (
          <StyleSectionCard key={section.title} {...section} />
        ))}
        <StyleClosing
          remark={
            eligible < LETTERS_ENOUGH
              ? `${to} 직접 쓴 편지 ${eligible}통으로 읽은 말투예요.\n${LETTERS_ENOUGH - eligible}통이 더 쌓이면 더 정확해져요.`
              : null
          }
          type={type}
          foot="평소 말투는 나 > 프로필의 말투 탭에서 볼 수 있어요."
        />
      </RiseStack>
    </View>
  )
}

/**
 * Covers two cases: too few eligible letters, and enough of them but no sections yet. At the
 * needed number or above, the note says that the style is being put together; below it, the note
 * explains which letters count.
 */
function MissingStyle({ to, letters, eligible }: { to: string } & Pick<LetterMemory, 'letters' | 'eligible'>) {
  return (
    <>
      <EmptyHero
        headline={styleNeedHeadline(eligible, PERSON_STYLE_LETTERS_NEEDED)}
        sub={styleNeedStatus(letters, eligible, `${to} 쓴 편지가 아직 없어요`)}
      />
      <StyleNote>
        {eligible >= PERSON_STYLE_LETTERS_NEEDED
          ? '말투를 정리하고 있어요. 잠시 뒤에 다시 열어 보세요.'
          : `AI가 쓴 편지는 말투를 배우는 데 쓰지 않아요. AI가 쓴 글을 그대로 보내면 내 말투가 아니라 AI의 말투가 담기기 때문이에요. 직접 쓰거나 직접 고쳐 쓴 편지가 3통 이상 모이면 ${to} 쓰는 내 말투를 정리해 드려요.`}
      </StyleNote>
    </>
  )
}

/** How the user writes to one person, as the server has read it from their letters. */
export function PersonStyleTab({ person, avatarUri }: { person: Recipient; avatarUri: string }) {
  const { sage } = useColors()
  const { learned: record, learning, mountedAt, hasFailed, retry } = useLearned(letterMemoryQuery(person.id))
  const to = withCasualEge(person)

  // Comes before the check for a record, since a first load that failed has none and would
  // otherwise leave the spinner turning.
  if (hasFailed) return <LearnedFailure message={'말투를\n읽지 못했어요'} onRetry={retry} />
  if (!record) return <Spinner size={42} color={sage[500]} style={styles.spinner} />
  const { enabled, styleSections, letters, eligible } = record
  if (!enabled) {
    return <EmptyHero headline="곧 열려요..." sub={`${to} 쓰는 말투를 읽는 기능을\n준비하고 있어요`} />
  }
  // Holds for the first reading only. Once there are sections they stay on screen while the server
  // reads again.
  if (!styleSections && learning !== 'idle') {
    return (
      <View style={styles.below}>
        <LearningStatus state={learning} />
      </View>
    )
  }
  // Reached when no reading is under way. An empty array is truthy and passes by, so a reading
  // that found nothing still shows the rules and the closing text.
  if (!styleSections) return <MissingStyle to={to} letters={letters} eligible={eligible} />
  return (
    <View style={styles.below}>
      <PersonStyle
        recipientId={person.id}
        to={to}
        avatarUri={avatarUri}
        mountedAt={mountedAt}
        eligible={eligible}
        sections={styleSections}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  spinner: { alignSelf: 'center', marginVertical: 60 },
  below: { paddingTop: vs(20) },
  blocks: { gap: pv(12) },
  difference: { marginTop: pv(6) },
  label: { fontSize: 13, lineHeight: 20 },
})

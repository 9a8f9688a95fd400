/*
 * Shows how the user writes, in one of four states: loading, not open yet, too few letters, or the
 * finished description. The outer component asks for the profile and picks the state; the inner
 * one is mounted once there are sections, and it alone asks for the style type. That second answer
 * adds a banner on top, and the sections don't wait for it.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { RiseIn, RiseStack } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { StyleBasisBanner } from '@/components/learned/StyleBasisBanner'
import { StyleClosing, StyleNote, StyleProgressHint, StyleSectionCard } from '@/components/learned/StyleCards'
import { StyleTypeBanner } from '@/components/learned/StyleTypeBanner'
import { useSeenReport } from '@/components/learned/useSeenReport'
import { particleIga } from '@/domain/korean/koreanParticles'
import { honorificCall } from '@/domain/people/names'
import { styleNeedHeadline, styleNeedStatus } from '@/domain/people/styleTexts'
import type { StyleSection } from '@/domain/records/learned/styleType'
import { profileInsightService } from '@/services/learned/profileInsight'
import { styleProfileQuery, styleTypeQuery } from '@/services/learned/profileInsightQueries'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { TabLoading } from './TabLoading'

/** From so many letters on a style is no longer a first impression. */
const LETTERS_ENOUGH = 6

/**
 * Draws the finished description. The type's banner and the progress hint take the same place and
 * never show together: with a `line` it is the banner, without one the hint, and during the first
 * load neither, so the hint doesn't flash up before a banner.
 */
function OwnStyle({
  sections,
  eligible,
  mountedAt,
}: {
  sections: StyleSection[]
  eligible: number
  mountedAt: number
}) {
  const user = useAuthStore(store => store.user)
  // The answer counts as fresh for ten minutes. Without retries a failure ends the loading at
  // once, and the hint then appears with `type` undefined.
  const { data: type, isLoading } = useQuery({ ...styleTypeQuery, staleTime: 600_000, retry: 0 })
  const { mutate: markSeen } = useMutation({ mutationFn: profileInsightService.styleTypeSeen })
  // While there is no answer, or nothing fresh in it, the kind passed here is undefined.
  useSeenReport(type?.fresh?.kind, markSeen)
  // The particle in the lead is worked out from this same word, so it fits a name as well as the
  // fallback.
  const writer = user?.name ? honorificCall(user.name) : '내'
  // The closing remark counts down to six letters: with 4 it names 4 and says 6 − 4 = 2 more are
  // needed, and from 6 on it is null, so the number is never zero or negative.
  return (
    <View style={[styles.below, styles.blocks]}>
      {type?.line && <StyleTypeBanner info={type} line={type.line} avatar={meAvatar(user)} mountedAt={mountedAt} />}
      {!type?.line && !isLoading && (
        <RiseIn index={0} playKey={0}>
          <StyleProgressHint
            avatar={meAvatar(user)}
            lead={`${writer}${particleIga(writer)} 직접 쓴 편지에서 읽은 평소 말투예요.`}
            type={type}
          />
        </RiseIn>
      )}
      <RiseStack startIndex={1} style={styles.blocks}>
        <StyleBasisBanner eligible={eligible} />
        {sections.map(section => (
          <StyleSectionCard key={section.title} {...section} />
        ))}
        <StyleClosing
          remark={
            eligible < LETTERS_ENOUGH
              ? `직접 쓴 편지 ${eligible}통으로 읽은 말투예요.\n${LETTERS_ENOUGH - eligible}통이 더 쌓이면 더 정확해져요.`
              : null
          }
          type={type}
          foot="사람마다 다른 말투는 인연 페이지의 말투 탭에서 볼 수 있어요."
        />
      </RiseStack>
    </View>
  )
}

/** How the user usually writes, as the server has read it from their letters. */
export function ProfileStyleTab() {
  // The function itself is passed, so it runs once, at mounting. The time therefore stays the same
  // over later renders and is that of the tab's opening, not of the data's arrival.
  const [mountedAt] = useState(Date.now)
  const profile = useQuery(styleProfileQuery)
  // This covers a load that has failed as well as one under way. Data that is already there stays
  // on screen when a later fetch fails.
  if (!profile.data) return <TabLoading load={profile} />
  const { enabled, sections, letters, eligible, minLetters } = profile.data
  // This comes before the other checks, so a feature that is switched off stays hidden even if
  // sections were sent along.
  if (!enabled) return <EmptyHero headline="곧 열려요..." sub={'내 말투를 읽는 기능을\n준비하고 있어요'} />
  // An empty list also passes and gives the page without section cards; null or undefined leads on
  // to how many letters are still needed.
  if (sections) return <OwnStyle sections={sections} eligible={eligible} mountedAt={mountedAt} />
  return (
    <>
      <EmptyHero
        headline={styleNeedHeadline(eligible, minLetters)}
        sub={styleNeedStatus(letters, eligible, '아직 쓴 편지가 없어요')}
      />
      <StyleNote>
        {`AI가 쓴 편지는 말투를 배우는 데 쓰지 않아요. AI가 쓴 글을 그대로 보내면 내 말투가 아니라 AI의 말투가 담기기 때문이에요. 직접 쓰거나 직접 고쳐 쓴 편지가 ${minLetters}통 이상 모이면 내 평소 말투를 정리해 드려요.`}
      </StyleNote>
    </>
  )
}

const styles = StyleSheet.create({ below: { paddingTop: vs(20) }, blocks: { gap: pv(12) } })

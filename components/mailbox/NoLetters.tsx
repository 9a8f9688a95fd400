/*
 * Turns the state of a load into one of three views. A known load picks its words by list, a
 * failed one offers the load's own retry, and whatever remains is treated as loading.
 */
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { SkeletonTimelineCard } from '@/components/kit/states/Skeleton'
import type { Mailbox } from '@/domain/mailbox/mailboxes'
import type { MailboxLoad } from './useMailboxes'

/**
 * Looked up by list without a fallback, so each `Mailbox` and the extra `unread` filter needs an
 * entry. The line breaks are part of the layout.
 */
const EMPTY = {
  received: { headline: '아직\n받은 편지가\n없어요', sub: '소중한 사람이 남긴 편지가\n도착하면 이 자리에 모여요' },
  unread: {
    headline: '읽지 않은\n편지가\n남아 있지 않아요',
    sub: '다 읽으셨네요\n새 편지가 오면 여기서 알려 드릴게요',
  },
  sent: { headline: '아직\n보낸 편지가\n없어요', sub: '지금 나눈 편지와 전해진 편지가\n이 자리에 하나씩 모여요' },
  scheduled: { headline: '아직\n보낼 편지가\n없어요', sub: '지금 남겨두는 편지가\n이 자리에 하나씩 모여요' },
  draft: { headline: '임시 저장된\n편지가\n없어요', sub: '도착일을 정하지 않고 저장한 편지가\n이 자리에 모여요' },
  star: { headline: '아직\n별 표시한\n편지가 없어요', sub: '편지 위쪽의 별을 누르면\n이 자리에 모여요' },
}

/** Stands in the place of a mailbox's cards: while they load, when they could not be, and when there are none. */
export function NoLetters({ list, load }: { list: Mailbox | 'unread'; load: MailboxLoad }) {
  // The list shows this component when it has no items, so a known load here means that there is
  // truly nothing to show.
  if (load.state === 'known') return <EmptyHero large {...EMPTY[list]} />
  if (load.state === 'failed') {
    return (
      <View style={styles.failure}>
        <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={load.retry} />
      </View>
    )
  }
  // The placeholders carry no words, so the wrapper announces the loading to screen readers.
  return (
    <View role="progressbar" aria-label="편지를 불러오는 중" collapsable={false}>
      <SkeletonTimelineCard />
      <SkeletonTimelineCard />
      <SkeletonTimelineCard />
    </View>
  )
}

const styles = StyleSheet.create({ failure: { height: pv(380) } })

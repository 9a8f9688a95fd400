/*
 * Shows how many people may do one task, with a few of their faces, and hands its press on to the
 * caller.
 */
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import type { Named } from '@/domain/legacy/trustedPeople'
import { PeopleBanner } from './PeopleBanner'

const AVATARS_MAX = 5

/**
 * One reads "한 명 있어요" and three "3명 있어요", while zero has its own sentence without a number.
 */
const howMany = (count: number) => (count === 0 ? '아직 없어요' : `${count === 1 ? '한 ' : count}명 있어요`)

type Props = {
  /** What they can do, up to the verb. */
  task: string
  /** Hidden people count too. */
  count: number
  people: readonly Named[]
  onPress: () => void
}

export function ReaderBanner({ task, count, people, onPress }: Props) {
  const { soil } = useColors()
  return (
    <PeopleBanner
      copy={`${task} 수 있는 사람이\n${howMany(count)}`}
      people={people.slice(0, AVATARS_MAX)}
      mark={<FontIcon name="arrow-forward" size={vs(18)} color={soil[700]} />}
      onPress={onPress}
    />
  )
}

/*
 * Draws the cards for the user's own selves, in the same frame as the cards of other people. An
 * existing self opens its page and can be written to; a missing one is drawn faintly with a plus
 * and leaves the press to its parent. Both read the signed-in user from the auth store for the
 * picture.
 */
import { router } from 'expo-router'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { withEge } from '@/domain/people/names'
import { selfAgeLine } from '@/domain/people/selfPersona'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { selfPersonaAvatarUri } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { selfRecipient } from '@/stores/people/selfPersona'
import { CardAvatar, CardFacts, CardHint, CardName, CardRound, PeopleCard, WriteButton } from './PeopleCard'

/** One of the user's own selves. */
export function SelfCard({ persona, letters }: { persona: SelfPersona; letters: number }) {
  // Can be missing. The write button then gets that empty value as its recipient, since
  // selfRecipient is called only with a user.
  const user = useAuthStore(store => store.user)
  const { id, kind, label, avatarUrl } = persona
  // The present self is a special case in three places: its page opens without an id, its picture
  // is requested without a persona, and the label of its write button is a fixed word instead of
  // one built from the name.
  const isNow = kind === 'now'
  const facts = selfAgeLine(persona)
  return (
    <PeopleCard
      label={`${label}, ${facts}, 편지 ${letters}통`}
      onPress={() => router.push({ pathname: '/people/self', params: { ...(!isNow && { id }), tab: 'letters' } })}
      avatar={<CardAvatar uri={selfPersonaAvatarUri(avatarUrl, user, isNow ? null : persona)} />}
      side={
        <WriteButton
          label={`${isNow ? '나에게' : withEge(label)} 편지 쓰기`}
          recipient={user && selfRecipient(user, persona)}
        />
      }
    >
      <CardName name={label} />
      <CardFacts facts={facts} letters={letters} />
    </PeopleCard>
  )
}

/**
 * Keyed by the dir of the row. The name is also passed as the label when the picture is requested,
 * as there is no persona to take one from.
 */
const MISSING = {
  past: { name: '과거의 나', hint: '어린 시절의 나를 만나 보세요' },
  future: { name: '미래의 나', hint: '시간이 지난 뒤의 나를 만나 보세요' },
}

/** Stands for a past or future self that the user hasn't made yet. */
export function MissingSelfCard({ dir, onPress }: { dir: 'past' | 'future'; onPress: () => void }) {
  const { stone } = useColors()
  const user = useAuthStore(store => store.user)
  const { name, hint } = MISSING[dir]
  return (
    <PeopleCard
      label={`${name}, ${hint}`}
      onPress={onPress}
      avatar={<CardAvatar uri={selfPersonaAvatarUri(null, user, { label: name })} isFaint />}
      side={
        <CardRound>
          <PlusIcon size={vs(22)} color={stone[500]} />
        </CardRound>
      }
    >
      <CardName name={name} isFaint />
      <CardHint>{hint}</CardHint>
    </PeopleCard>
  )
}

import { useLocalSearchParams } from 'expo-router'
import { LetterPage } from '@/components/letters/LetterPage'
import { useMessage } from '@/services/letters/messageQueries'
import { useAuthStore } from '@/stores/account/auth'

export default function OwnLetterScreen() {
  const { id } = useLocalSearchParams<{ id: string }>()
  const { data: letter, isError, refetch } = useMessage(id)
  const name = useAuthStore(({ user }) => user?.name)
  return (
    <LetterPage
      back="편지함"
      letter={letter}
      writtenAt={letter?.createdAt}
      signedBy={name ?? ''}
      isError={isError}
      onRetry={refetch}
    />
  )
}

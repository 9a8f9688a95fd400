import { useLocalSearchParams } from 'expo-router'
import { LetterPage } from '@/components/letters/LetterPage'
import { useMemorial } from '@/services/letters/memorialQueries'

export default function ReceivedLetterScreen() {
  const { id } = useLocalSearchParams<{ id: string }>()
  const { data: letter, isError, refetch } = useMemorial(id)
  return (
    <LetterPage
      back="편지함"
      letter={letter}
      writtenAt={letter?.writtenAt}
      signedBy={letter?.fromName ?? ''}
      isError={isError}
      onRetry={refetch}
    />
  )
}

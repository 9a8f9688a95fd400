import { useLocalSearchParams } from 'expo-router'
import { LetterPage } from '@/components/letters/LetterPage'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'

export default function ServiceLetterScreen() {
  const { id } = useLocalSearchParams<{ id: string }>()
  const { data: letters, isError, refetch } = useSystemLetters()
  const letter = letters?.find(listed => listed.id === id)
  return (
    <LetterPage
      back="알림"
      letter={letter}
      writtenAt={letter?.writtenAt}
      signedBy="벨루"
      isError={isError || (!!letters && !letter)}
      onRetry={refetch}
    />
  )
}

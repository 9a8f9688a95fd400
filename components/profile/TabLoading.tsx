/*
 * Chooses what stands in for a tab by the state of its load: a retry card after a failure, a
 * spinner otherwise.
 */
import { StyleSheet } from 'react-native'
import type { Load } from '@/components/kit/states/Awaiting'
import { RetryCard } from '@/components/kit/states/RetryCard'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'

/** Stands in for a tab until what it shows has come. */
export function TabLoading({ load: { isError, isFetching, refetch } }: { load: Load }) {
  const { sage } = useColors()
  // isError may still be set while a retry runs, so isFetching brings the spinner back.
  if (isError && !isFetching) return <RetryCard onRetry={() => refetch()} />
  return <Spinner size={42} color={sage[500]} style={styles.spinner} />
}

const styles = StyleSheet.create({ spinner: { alignSelf: 'center', marginVertical: 60 } })

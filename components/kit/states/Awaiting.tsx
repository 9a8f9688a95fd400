import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { ErrorState } from './ErrorState'
import { Spinner } from './Spinner'

export type Load = { isError: boolean; isFetching: boolean; refetch: () => unknown }

/** Stands in for what needs all of these queries: a spinner, or the `failure` with a way to try again. */
export function Awaiting({ queries, failure, size = 31 }: { queries: Load[]; failure: string; size?: number }) {
  const failed = queries.filter(({ isError, isFetching }) => isError && !isFetching)
  const retry = () => {
    for (const query of failed) query.refetch()
  }
  return (
    <View style={styles.place}>
      {failed.length > 0 ? <ErrorState message={failure} onAction={retry} /> : <Spinner size={size} />}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flexGrow: 1, minHeight: vs(260), alignItems: 'center', justifyContent: 'center' },
})

/*
 * Scrolls the content of home and feeds each scroll event to both the pull-to-refresh logic and
 * the caller. Children get a setter through the context: calling it with true stops the scrolling,
 * and it stays stopped until one of them calls it with false. The spinner lies outside the scroll
 * view, so it doesn't move with the content.
 */
import { createContext, type ReactNode, type RefObject, useState } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { useColors } from '@/components/kit/theme'

/** Keeps the page from scrolling while something on it is dragged. */
export const HoldPageContext = createContext<(isHeld: boolean) => void>(() => {})

type Props = {
  ref: RefObject<ScrollView | null>
  /** Where the header ends. */
  topEdge: number
  onScroll: NonNullable<ScrollViewProps['onScroll']>
  onRefresh: () => Promise<unknown>
  children: ReactNode
}

/** What scrolls beneath the header of home, and is pulled to refresh. */
export function HomePage({ ref, topEdge, onScroll, onRefresh, children }: Props) {
  const { sage } = useColors()
  // One flag for the whole page, not a count of holders: the last call decides.
  const [isHeld, setHeld] = useState(false)
  const pull = usePullRefreshSpinner(onRefresh)
  return (
    <>
      <ScrollView
        ref={ref}
        scrollEnabled={!isHeld}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={[styles.content, { paddingTop: topEdge }]}
        onScroll={event => {
          pull.onScroll(event)
          onScroll(event)
        }}
        onScrollEndDrag={pull.onScrollEndDrag}
        {...pull.touchProps}
      >
        <HoldPageContext value={setHeld}>{children}</HoldPageContext>
      </ScrollView>
      <PullRefreshSpinner pullOpacity={pull.pullOpacity} color={sage[500]} top={topEdge + 8} />
    </>
  )
}

/**
 * Lets short content fill the whole height of the view.
 */
const styles = StyleSheet.create({ content: { flexGrow: 1 } })

/*
 * Draws three vertical dots as an icon button and passes a press on; what opens is up to the
 * caller.
 */
import { Pressable, StyleSheet } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

/** Opens the menu of a page. */
export function MoreButton({ onPress, disabled }: { onPress: () => void; disabled?: boolean }) {
  const { soil } = useColors()
  return (
    <Pressable role="button" aria-label="더보기" hitSlop={10} disabled={disabled} onPress={onPress} style={styles.more}>
      <FontIcon name="ellipsis-vertical" size={vs(22)} color={soil[900]} />
    </Pressable>
  )
}

/**
 * With the slop of 10 on each side, a finger has at least 64 by 48.
 */
const styles = StyleSheet.create({
  more: { height: 44, minWidth: 28, alignItems: 'center', justifyContent: 'center' },
})

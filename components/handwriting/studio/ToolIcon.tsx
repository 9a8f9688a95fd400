/*
 * Draws the studio's icons as stroked SVG paths. One table maps each name to its outline, the type
 * of names is derived from that table, and the component looks up the path and strokes it in the
 * colour it is given.
 */
import { Path, Svg } from 'react-native-svg'
import { ROUND_PEN } from '@/components/handwriting/page/HandwritingPageView'

/** Drawn with one pen on a grid of 24: the icon font has neither an eraser nor turning arrows. */
const OUTLINES = {
  pen: 'M4 20l1-4.6L15.9 4.5a2 2 0 0 1 2.8 0l.8.8a2 2 0 0 1 0 2.8L8.6 19zM14 6.4l3.6 3.6',
  eraser:
    'M8.6 20l-4.5-4.5a2 2 0 0 1 0-2.8l8.3-8.3a2 2 0 0 1 2.8 0l4.7 4.7a2 2 0 0 1 0 2.8L11.8 20M8.6 20H20M7.8 9l7.5 7.5',
  move: 'M12 3v18M3 12h18M9.5 5.5L12 3l2.5 2.5M9.5 18.5L12 21l2.5-2.5M5.5 9.5L3 12l2.5 2.5M18.5 9.5L21 12l-2.5 2.5',
  emoji: 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18zM8.3 14.2a4.3 4.3 0 0 0 7.4 0M9 9.3v.9M15 9.3v.9',
  photo:
    'M6.5 4h11a3 3 0 0 1 3 3v10a3 3 0 0 1-3 3h-11a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3zM3.5 16l5-5 8.5 9M13.7 16.3l2.8-2.8 4 4M15.5 8a.8.8 0 1 0 0 1.6a.8.8 0 0 0 0-1.6z',
  undo: 'M8.5 5L4 9.5 8.5 14M4 9.5h11a5 5 0 0 1 0 10h-4',
  redo: 'M15.5 5L20 9.5 15.5 14M20 9.5H9a5 5 0 0 0 0 10h4',
  bin: 'M4 6.5h16M9 6.5V4.5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v2M6 6.5l.8 12.1a2 2 0 0 0 2 1.9h6.4a2 2 0 0 0 2-1.9L18 6.5M10 10.5v6M14 10.5v6',
  cloud: 'M7.5 18H7a4.5 4.5 0 0 1-.6-8.96a5.8 5.8 0 0 1 11.2 0A4.5 4.5 0 0 1 17 18h-.5M12 20.5V12M9 14.8l3-3 3 3',
  minus: 'M5 12h14',
  plus: 'M5 12h14M12 5v14',
  turnLeft: 'M4.5 12.5a7.5 7.5 0 1 0 2.2-5.3L4 9.9M4 4.5v5.4h5.4',
  turnRight: 'M19.5 12.5a7.5 7.5 0 1 1-2.2-5.3L20 9.9M20 4.5v5.4h-5.4',
  toBack: 'M12 3v8.5M9 8.8l3 3 3-3M6 9.5l-3 1.8 9 5.2 9-5.2-3-1.8M3 16l9 5.2 9-5.2',
  previous: 'M14.5 5.5L8 12l6.5 6.5',
  next: 'M9.5 5.5L16 12l-6.5 6.5',
  down: 'M5.5 9l6.5 6.5L18.5 9',
}

/**
 * Follows the keys of the table, so a new outline is a valid name at once and a misspelt one fails
 * the type check.
 */
export type ToolIconName = keyof typeof OUTLINES

/**
 * The grid stays at 24 whatever `size` is, so lines scale with the icon: 1.8 is drawn about 1.65
 * wide at size 22 and 1.05 at size 14.
 */
export const ToolIcon = ({ name, color, size = 22 }: { name: ToolIconName; color: string; size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path d={OUTLINES[name]} stroke={color} strokeWidth={1.8} {...ROUND_PEN} />
  </Svg>
)

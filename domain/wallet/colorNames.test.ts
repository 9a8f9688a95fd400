/*
 * Checks that near-greys are named by lightness, and other colours by hue and shade.
 */
import { colorName } from './colorNames'

test.each([
  ['#39FF14', '초록'],
  ['#FF0010', '빨강'],
  ['#FFB3D9', '연한 분홍'],
  ['#000080', '짙은 파랑'],
  ['#FAFAFA', '하양'],
  ['#1A1A1B', '짙은 회색'],
])('%s is called %s', (hex, name) => expect(colorName(hex)).toBe(name))

/*
 * Compares whole converted styles, so a leftover older shadow key would fail a case too.
 */
import { convertShadowStyle } from './shadow'

// A missing offset becomes 0 and a missing radius 3. In the last case the 0.5 only decides that a
// shadow is drawn, since only hex colours and black take an opacity in.
test.each([
  [
    'an older shadow becomes one box shadow',
    { shadowColor: '#000', shadowOffset: { width: 0, height: 4 }, shadowOpacity: 0.25, shadowRadius: 12, elevation: 4 },
    { boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 12, spreadDistance: 0, color: 'rgba(0, 0, 0, 0.25)' }] },
  ],
  ['opacity 0 draws nothing', { width: 3, shadowOpacity: 0 }, { width: 3, boxShadow: [] }],
  [
    'an elevation alone keeps the order without a shadow',
    { elevation: 4 },
    { elevation: 4, shadowColor: 'transparent' },
  ],
  ['no elevation, no change', { elevation: 0 }, { elevation: 0 }],
  [
    'a colour with its own opacity stays',
    { shadowColor: 'rgba(0,0,0,0.3)', shadowOpacity: 0.5 },
    { boxShadow: [{ offsetX: 0, offsetY: 0, blurRadius: 3, spreadDistance: 0, color: 'rgba(0,0,0,0.3)' }] },
  ],
])('%s', (_, style, converted) => expect(convertShadowStyle(style)).toEqual(converted))

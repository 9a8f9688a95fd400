/*
 * Picks the text and background colours of a chip from an entry's reason, or from the sign of its
 * amount where the reason has no colour of its own. The text colour is then shaded step by step,
 * lighter in dark mode and darker in light mode, until it stands out enough from a fixed ground.
 * The background keeps the unshaded colour at a low opacity.
 */
import { contrastOf } from '@/domain/math/contrast'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { hexToRgb, lighten, type Rgb, toHex } from '@/domain/wallet/veluColor'

const BLUE = '#2F5CC6'
const RED = '#E14754'

/** Earnings run through green, blue and violet, spendings through orange, red and pink. */
const REASON_CHIP_COLORS = new Map([
  ['portrait_first_registered', '#2FC6A8'],
  ['narration_refund', '#2F9EC6'],
  ['schedule_reward', '#2F78C6'],
  ['delivery_reward', BLUE],
  ['recipient_added', '#3E2FC6'],
  ['voice_first_registered', '#702FC6'],
  ['signature_first_registered', '#962FC6'],
  ['letter_send', '#E1A647'],
  ['portrait_generation', '#E18A47'],
  ['narration_generation', RED],
  ['recipient_removed', '#E147A8'],
  ['schedule_reward_reverted', '#E147D2'],
])

/** The first of twenty ever stronger shades that can be read on a ground. */
function readable(shade: (share: number) => Rgb, ground: string, contrast: number) {
  // The share goes from 0 to 0.95 in steps of 0.05. Step 0 is the colour itself, so one that can
  // already be read comes back unshaded.
  for (let step = 0; step < 20; step++) {
    const color = toHex(shade(step / 20))
    if (contrastOf(color, ground) >= contrast) return color
  }
  return toHex(shade(1))
}

const liftToContrast = (rgb: Rgb) => readable(share => lighten(rgb, share), '#282A2E', 5.5)
/**
 * Scaling the three channels by the same factor keeps their proportions; at share 1 the result is
 * black.
 */
const darkenToContrast = ([red, green, blue]: Rgb) =>
  readable(share => [red * (1 - share), green * (1 - share), blue * (1 - share)], '#F7F7F7', 4.8)

export function chipColorsOf({ reason, amount }: Pick<PointTransaction, 'reason' | 'amount'>, isDark: boolean) {
  // An amount of zero counts as an earning here and gets blue.
  const rgb = hexToRgb(REASON_CHIP_COLORS.get(reason) ?? (amount < 0 ? RED : BLUE)) ?? [0, 0, 0]
  return {
    text: isDark ? liftToContrast(rgb) : darkenToContrast(rgb),
    background: `rgba(${rgb.join(',')},${isDark ? 0.16 : 0.08})`,
  }
}

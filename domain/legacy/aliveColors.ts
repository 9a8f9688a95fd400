import { clamp } from '@/domain/math/clamp'
import { DAY_MS } from '@/domain/time/calendarDay'
import { hexToRgb, hslToHex } from '@/domain/wallet/veluColor'

const ALIVE_VELU_STEPS = 90
const BLUE_HUE = 215

/** From red, when time is up, through yellow and green to blue. */
const ALIVE_VELU_COLORS = Array.from({ length: ALIVE_VELU_STEPS }, (_, step) =>
  hslToHex((BLUE_HUE * step) / (ALIVE_VELU_STEPS - 1), 1, 0.5).toLowerCase(),
)

const colorOfStep = (steps: number) => ALIVE_VELU_COLORS[clamp(Math.ceil(steps), 1, ALIVE_VELU_STEPS) - 1] ?? '#ff0000'

/** One step towards blue for each day that is left before a deadline. */
export const aliveVeluColor = (msLeft: number) => colorOfStep(msLeft / DAY_MS)

/** The whole scale within one day: blue after midnight, red at its end. */
export const dayVeluColor = (msLeft: number) => colorOfStep((msLeft * ALIVE_VELU_STEPS) / DAY_MS)

export const INK = '#1A1D21'

/** The colour of a text on a colour of the scale. */
export function textOnVelu(hex: string) {
  const [red, green, blue] = hexToRgb(hex) ?? [0, 0, 0]
  return (0.2126 * red + 0.7152 * green + 0.0722 * blue) / 255 > 0.55 ? INK : '#fff'
}

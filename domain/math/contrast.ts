/** Relative luminance as WCAG has it; not a number for anything but a six-digit colour. */
export function luminanceOf(color: string) {
  if (!/^#[\da-f]{6}$/i.test(color)) return Number.NaN
  const linear = (at: number) => {
    const channel = Number.parseInt(color.slice(at, at + 2), 16) / 255
    return channel <= 0.03928 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4
  }
  return 0.2126 * linear(1) + 0.7152 * linear(3) + 0.0722 * linear(5)
}

/** From 1 for equally bright colours to 21 for black on white. */
export function contrastOf(one: string, other: string) {
  const ratio = (luminanceOf(one) + 0.05) / (luminanceOf(other) + 0.05)
  return Math.max(ratio, 1 / ratio)
}

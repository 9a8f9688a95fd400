/** Shows gifts of ml as they arrive. */
export function VeluGiftHost() {
  return null
}

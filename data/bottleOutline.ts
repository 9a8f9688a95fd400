/** The size of the box that every drawing of the bottle shares. */
export const BOTTLE_BOX = { width: 261, height: 338 }

/** The inside of the bottle, from the left end of its neck round by the floor to the right end; the last point joins the first. */
// biome-ignore format: the points read as rows
export const BOTTLE_OUTLINE: readonly (readonly [x: number, y: number])[] = [
  [83, 82], [80, 88], [75, 94], [67, 100], [59, 106], [51, 112], [42, 118], [34, 124], [26, 130], [18, 136],
  [13, 142], [9, 148], [7, 154], [6, 160], [6, 166], [6, 172], [6, 178], [6, 184], [6, 190], [6, 196],
  [6, 202], [6, 208], [6, 214], [6, 220], [6, 226], [6, 232], [6, 238], [6, 244], [6, 250], [6, 256],
  [6, 262], [6, 268], [6, 274], [6, 280], [6, 286], [6, 292], [6, 298], [6, 304], [7, 310], [9, 316],
  [13, 322], [18, 328], [22, 331], [239, 331], [243, 328], [248, 322], [252, 316], [254, 310], [255, 304], [255, 298],
  [255, 292], [255, 286], [255, 280], [255, 274], [255, 268], [255, 262], [255, 256], [255, 250], [255, 244], [255, 238],
  [255, 232], [255, 226], [255, 220], [255, 214], [255, 208], [255, 202], [255, 196], [255, 190], [255, 184], [255, 178],
  [255, 172], [255, 166], [255, 160], [254, 154], [252, 148], [248, 142], [243, 136], [235, 130], [227, 124], [219, 118],
  [211, 112], [202, 106], [194, 100], [186, 94], [181, 88], [178, 82],
]

/** The neck, which goes on from the last point up to the cap: liquid runs into it, but is measured without it. */
export const BOTTLE_NECK: typeof BOTTLE_OUTLINE = [
  [173, 72],
  [173, 50],
  [88, 50],
  [88, 72],
]

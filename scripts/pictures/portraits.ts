/*
 * Renders portraits as JPEG files: both managers drawn and realistic, the sample characters for
 * each gender, and two plain silhouettes. All go through save, which draws at 704 pixels and then
 * shrinks to 176 or 240, so edges come out smooth. The calls aren't awaited and don't depend on
 * each other.
 */
import sharp from 'sharp'
import { CHARACTERS, realPortrait } from './characters'
import { MANAGERS, SMILING } from './managers'

// Heads and shoulders on a square of 200 units, which the app shows as a circle.

const save = (name: string, art: string, side = 176) =>
  sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="704" height="704" viewBox="0 0 200 200">${art}</svg>`),
  )
    .resize(side)
    .jpeg({ quality: 92, chromaSubsampling: '4:4:4' })
    .toFile(`assets/images/portraits/${name}.jpg`)

for (const [key, { paints, figure }] of Object.entries(MANAGERS)) {
  // The paints come along because the background and the figure refer to their gradients by id.
  save(`manager-3d-${key}`, `${paints}<rect width="200" height="200" fill="url(#back)"/>${figure(SMILING)}`)
}

for (const gender of ['female', 'male'] as const) {
  save(`manager-real-${gender}`, realPortrait(gender), 240)
  for (const [key, draw] of Object.entries(CHARACTERS)) save(`character-sample-${key}-${gender}`, draw(gender), 240)
}

/**
 * The figure's path has no fill of its own, so it takes the grey of the group.
 */
const silhouette = (figure: string) => `<rect width="200" height="200" fill="#DCE1E6"/><g fill="#9BA2AB">${figure}</g>`

save(
  'avatar-silhouette-female',
  silhouette(`<path d="M100 36c-30 0-45 22-45 52 0 16-2 26-7 36 9 8 22 11 36 10v8c-28 6-50 20-52 58h136c-2-38-24-52-52-58v-8
    c14 1 27-2 36-10-5-10-7-20-7-36 0-30-15-52-45-52Z"/>`),
)

save(
  'avatar-silhouette-male',
  silhouette(`<path d="M104 34c-14 0-22 4-26 9-13 3-17 18-13 42-6 2-4 19 3 21 2 10 7 18 14 23v11c-32 8-56 20-58 60h152
    c-2-40-26-52-58-60v-11c7-5 12-13 14-23 7-2 9-19 3-21 6-30-5-51-31-51Z"/>`),
)

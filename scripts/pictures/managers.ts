// The two narration managers, head and shoulders on a square of 200 units. `paints` holds their ground as "back".

/** Lit from the upper left, which makes a shape look round. */
export const rounded = (id: string, light: string, shade: string) =>
  `<radialGradient id="${id}" cx=".36" cy=".26" r=".85"><stop stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></radialGradient>`

const SHOULDERS = 'M22 200c2-32 24-46 58-52h40c34 6 56 20 58 52Z'
/**
 * Starts at y 120, well above the chin at 139, so the head painted over it still covers the joint
 * when it tilts.
 */
const NECK = 'M85 120h30v30l-15 20-15-20Z'
/**
 * Spans x 60 to 140 and y 40 to 139, symmetrical about x 100. The ears, the hair and the pivot of
 * the tilt are placed to fit these numbers.
 */
const HEAD = 'M60 84c0-30 17-44 40-44s40 14 40 44v12c0 26-18 43-40 43S60 122 60 96Z'

/** How a manager looks at one moment. Eyes and mouth are open from 0 to 1; the head tilts by degrees. */
export type Pose = { eyes: number; mouth: number; tilt: number }

export const SMILING: Pose = { eyes: 1, mouth: 1, tilt: 0 }

/**
 * Turns about a point just above the chin, so the head leans while the shoulders, drawn outside
 * this group, stay still. A positive tilt leans clockwise.
 */
const tilted = ({ tilt }: Pose, art: string) => `<g transform="rotate(${tilt} 100 138)">${art}</g>`
/**
 * Squeezes the art vertically towards one height that stays in place. With a share of 0.5 towards
 * 98, the top of an eye moves from 92 to 49 + 46 = 95 and its bottom from 104 to 101. A share of 1
 * changes nothing, and at 0 no height is left to see.
 */
const flattened = (share: number, towardsY: number, art: string) =>
  `<g transform="translate(0 ${towardsY * (1 - share)}) scale(1 ${share})">${art}</g>`

/**
 * Centred on y 98, the height that face passes to flattened; moving the eyes means changing both,
 * or they would slide while closing.
 */
const EYES = `
  <g fill="#2E2122"><ellipse cx="83" cy="98" rx="5" ry="6"/><ellipse cx="117" cy="98" rx="5" ry="6"/></g>
  <g fill="#fff"><circle cx="81.5" cy="95.5" r="1.8"/><circle cx="115.5" cy="95.5" r="1.8"/></g>`
const MOUTH = `
  <path d="M87 117q13 3 26 0c-1 8-6 12-13 12s-12-4-13-12Z" fill="#B9524F"/>
  <path d="M89 118.5q11 2.5 22 0l-2 4q-9 2-18 0Z" fill="#fff"/>`

/**
 * The ears come first so that the head covers their inner halves. The head is filled from the
 * gradient "skin", so the markup works only in a document that also contains the manager's paints.
 */
const face = (brow: number, { eyes, mouth }: Pose) => `
  <circle cx="59" cy="98" r="9" fill="#F3BE9F"/><circle cx="141" cy="98" r="9" fill="#EBAF8E"/>
  <path fill="url(#skin)" d="${HEAD}"/>
  <g fill="#F58F7C" opacity=".32"><ellipse cx="74" cy="111" rx="9" ry="6"/><ellipse cx="126" cy="111" rx="9" ry="6"/></g>
  <path d="M75 85q8-5 16-1M109 84q8-4 16 1" fill="none" stroke="#46302A" stroke-width="${brow}" stroke-linecap="round"/>
  ${flattened(eyes, 98, EYES)}
  <path d="M96 109q4 3 8 0" fill="none" stroke="#DE9C7C" stroke-width="2.4" stroke-linecap="round"/>
  ${flattened(mouth, 119, MOUTH)}`

const SKIN = rounded('skin', '#FFE8D6', '#F2BC9C')

/**
 * Both managers define the ids back, hair, coat and skin, with different colours for the first
 * three. One SVG document can therefore hold only one of them, or the second would pick up the
 * gradients of the first.
 */
export const MANAGERS = {
  female: {
    paints: `${rounded('back', '#FFF1E4', '#FBCDB4')}${rounded('hair', '#7A5340', '#33221E')}${rounded('coat', '#F7917A', '#D45F4F')}${SKIN}`,
    // The head is tilted in two groups with the same pose: the long hair has to lie under the
    // coat, the face and fringe over it. Both turn about the same point, so they stay together.
    figure: (pose: Pose) => `
      ${tilted(pose, '<path fill="url(#hair)" d="M45 98C40 52 64 24 100 24s60 28 55 74c-1 16 5 28 1 42-3 10-14 14-28 14H72c-14 0-25-4-28-14-4-14 2-26 1-42Z"/>')}
      <path fill="url(#coat)" d="${SHOULDERS}"/>
      <path fill="#FFF9F2" d="M78 148h44l-8 52H86Z"/>
      <path fill="#E9AC8B" d="${NECK}"/>
      <path fill="#C9574A" d="M80 147l10 53H78l-12-26 7-6-6-8ZM120 147l-10 53h12l12-26-7-6 6-8Z"/>
      ${tilted(
        pose,
        `${face(2.6, pose)}
        <path d="M78 95l-3.5-2.5M122 95l3.5-2.5" stroke="#2E2122" stroke-width="2" stroke-linecap="round"/>
        <path fill="url(#hair)" d="M57 100C48 58 70 32 102 32c30 0 49 26 41 68-3-17-12-32-26-43-11 13-30 20-48 22-6 5-10 12-12 21Z"/>
        <path d="M70 54q12-15 32-15" fill="none" stroke="#fff" stroke-opacity=".2" stroke-width="5" stroke-linecap="round"/>
        <g fill="#fff"><circle cx="58" cy="108" r="3.2"/><circle cx="142" cy="108" r="3.2"/></g>`,
      )}`,
  },
  male: {
    paints: `${rounded('back', '#EAF5FF', '#B5D5F2')}${rounded('hair', '#574542', '#1F191B')}${rounded('coat', '#53719F', '#283B5E')}${SKIN}`,
    // No hair falls behind these shoulders, so one tilted group, painted last, holds the whole
    // head.
    figure: (pose: Pose) => `
      <path fill="url(#coat)" d="${SHOULDERS}"/>
      <path fill="#fff" d="M79 146h42l-9 54H88Z"/>
      <path fill="#E9AC8B" d="${NECK}"/>
      <path fill="#E4EBF4" d="M84 143l16 23-12 9-11-26ZM116 143l-16 23 12 9 11-26Z"/>
      <path fill="#22334F" d="M77 148l15 52H80l-15-27 7-5-6-8ZM123 148l-15 52h12l15-27-7-5 6-8Z"/>
      ${tilted(
        pose,
        `${face(3.8, pose)}
        <path fill="url(#hair)" d="M60 96C50 76 50 50 68 38c10-12 32-16 48-9 20 2 34 24 28 50l-4 17c-3-10-6-19-12-28-16 5-36 2-50-8-7 9-14 20-18 36Z"/>
        <path d="M78 42q16-11 36-5" fill="none" stroke="#fff" stroke-opacity=".18" stroke-width="5" stroke-linecap="round"/>`,
      )}`,
  },
}

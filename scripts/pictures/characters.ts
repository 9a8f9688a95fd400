// One woman and one man in each style that portraits can be made in, head and shoulders on a square of 200 units.
import { MANAGERS, rounded, SMILING } from './managers'

/**
 * A new key in `MANAGERS` needs an outline in `NATURAL_HEAD` too. Elsewhere the styles only ask
 * for 'female' and draw the man for anything else.
 */
type Gender = keyof typeof MANAGERS

/**
 * Has to come before the figure, since SVG paints in the order of the text. The fill is a plain
 * colour or a reference to a gradient.
 */
const ground = (fill: string) => `<rect width="200" height="200" fill="${fill}"/>`
/** What is drawn for the left half of a face, and its mirror image. */
const paired = (art: string) => `${art}<g transform="matrix(-1 0 0 1 200 0)">${art}</g>`
/**
 * An open stroke with round ends. Without `fill="none"` SVG would fill the path with black.
 */
const line = (d: string, colour: string, width: number, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-opacity="${opacity}" stroke-linecap="round" stroke-linejoin="round"/>`
/**
 * The place in the list makes the id: `blur0` softens by 0.6, `blur1` by 2, `blur2` by 5. The
 * region is fixed at 20 units beyond the square on each side, as one measured from a small shape
 * would cut its soft edge off.
 */
const BLURS = [0.6, 2, 5]
  .map(
    (by, step) =>
      `<filter id="blur${step}" filterUnits="userSpaceOnUse" x="-20" y="-20" width="240" height="240"><feGaussianBlur stdDeviation="${by}"/></filter>`,
  )
  .join('')
/**
 * Works only in a drawing that also contains `BLURS`. The group is blurred as a whole, so shapes
 * passed together melt into each other.
 */
const blurred = (step: 0 | 1 | 2, art: string) => `<g filter="url(#blur${step})">${art}</g>`

/**
 * Shared by `realPortrait` and `semireal`, so a change here alters both. Each paints the outline
 * as skin and also clips the shading of the face to it. Both heads are centred on x = 100 (the
 * woman's runs from 67 to 133), which is the axis of `paired`.
 */
const NATURAL_HEAD = {
  female: 'M67 80c0-27 14-42 33-42s33 15 33 42c0 14-2 26-8 36-6 11-16 19-25 19s-19-8-25-19c-6-10-8-22-8-36Z',
  male: 'M66 78c0-27 14-41 34-41s34 14 34 41c0 16-1 29-6 39-6 11-18 20-28 20s-22-9-28-20c-5-10-6-23-6-39Z',
}

/** A studio photo: true proportions, soft light, no lines. */
export function realPortrait(gender: Gender) {
  const isWoman = gender === 'female'
  const head = NATURAL_HEAD[gender]
  // The left eye only, from x = 79 to 93. A clip path is read in the coordinates of whatever
  // refers to it, so within the mirrored half of `paired` it is mirrored too and fits the right
  // eye, from 107 to 121.
  const eye = 'M79 87q7-6 14 .6-7 3.8-14-.6Z'
  // The layers go from back to front: the woman's long hair, neck, clothes, skin, shading clipped
  // to the head, features, and the front hair last. The glints in the eyes are placed by hand, at
  // 85.3 and 112.7, each one unit left of its pupil at 86.3 and 113.7; `paired` would put the
  // second on the other side, as if the light came from two directions. Ids such as `skin` and
  // `head` return in other styles, so two of these drawings in one document would take each
  // other's paints.
  return `${BLURS}${rounded('back', '#ECEAE6', '#A9A7A5')}${rounded('skin', '#FBE3D0', '#DDAA8B')}${rounded('hair', '#4A372F', '#15100F')}
    ${isWoman ? rounded('coat', '#F4EBDD', '#C3B198') : rounded('coat', '#4A5260', '#1C2028')}
    <clipPath id="head"><path d="${head}"/></clipPath><clipPath id="eye"><path d="${eye}"/></clipPath>
    ${ground('url(#back)')}
    ${isWoman ? blurred(0, '<path fill="url(#hair)" d="M56 86C53 48 70 26 100 26s47 22 44 60c0 26 9 46 5 76H51c-4-30 5-50 5-76Z"/>') : ''}
    <path fill="#E0B092" d="M84 118h32l2 30 14 10-32 30-32-30 14-10Z"/>
    ${blurred(1, '<path fill="#A87154" opacity=".55" d="M85 124h30v12q-15 14-30-2Z"/>')}
    ${
      isWoman
        ? `<path fill="url(#coat)" d="M20 200c3-30 22-40 56-48 4 24 44 24 48 0 34 8 53 18 56 48Z"/>${line('M74 154c5 26 47 26 52 0', '#B9A68B', 2, 0.6)}`
        : `<path fill="#F4F5F7" d="M81 142l19 20 19-20 4 58H77Z"/>${line('M82 146l7 24 11-8 11 8 7-24', '#C5C9D1', 1.2)}
           <path fill="url(#coat)" d="M12 200c2-34 30-42 68-55l12 55ZM188 200c-2-34-30-42-68-55l-12 55Z"/>
           ${paired(`${line('M70 152l-5 20 9 3-4 6 10 19', '#14171C', 1.2, 0.6)}<ellipse cx="65" cy="92" rx="5" ry="10" fill="#E0AE90"/>`)}`
    }
    <path fill="url(#skin)" d="${head}"/>
    <g clip-path="url(#head)">
      ${blurred(2, `<path fill="#A9704F" opacity=".35" d="M127 60q2 50-24 76h40V60Z"/><path fill="#8A5A40" opacity=".4" d="M60 40h80v22H60Z"/>${paired(`<ellipse cx="80" cy="104" rx="8" ry="5" fill="#EE8F80" opacity="${isWoman ? 0.45 : 0.2}"/>`)}`)}
      ${blurred(1, `${paired('<ellipse cx="87" cy="85" rx="9" ry="4" fill="#B27C5E" opacity=".35"/>')}${line('M103.5 87l2.5 17', '#B27C5E', 3, 0.6)}${line('M99 88v13', '#FFF3E8', 3)}${line('M95 126h10', '#B27C5E', 2, 0.6)}`)}
    </g>
    ${blurred(0, `${line('M94 105q2 2.5 3.5 1.5 2.5 2 5 0 1.5 1 3.5-1.5', '#A56A4E', 1.4)}${paired(line('M77 78.500q7-4 16-1', '#3A2A24', isWoman ? 1.8 : 3, 0.85))}`)}
    ${paired(`<path fill="#F6EEE9" d="${eye}"/><g clip-path="url(#eye)"><circle cx="86.3" cy="86.5" r="3.3" fill="#2B1B15"/></g>${line('M78.5 87q7.5-6 14.5 .6', '#241815', isWoman ? 1.4 : 1)}${line('M80 83.500q6-3.5 12 .5', '#A8765B', 0.6)}`)}
    <g fill="#fff"><circle cx="85.3" cy="85.7" r=".8"/><circle cx="112.7" cy="85.7" r=".8"/></g>
    <path fill="${isWoman ? '#D0706E' : '#C98878'}" d="M88 115.500q7-1.5 9-2l3 .8 3-.8q2 .5 9 2-5 7-12 7t-12-7Z"/>
    ${line('M87.5 115.200q12.5 5 25 0', '#8C4643', 0.9)}
    ${blurred(
      0,
      isWoman
        ? `<path fill="url(#hair)" d="M94 31C68 32 58 56 60 92c0 26-6 48 2 82 12-10 14-32 10-58-6-20-4-46 21-68 14 18 42 22 37 62-5 28-4 52 8 64 8-34 2-56 3-82 2-40-14-63-47-61Z"/>
           ${line('M86 39C70 50 64 70 65 96M102 40c18 6 30 20 33 42M66 120q2 22-2 40M136 118q-2 24 2 42', '#8A6A58', 1.2, 0.55)}`
        : `<path fill="url(#hair)" d="M66 90C58 66 60 44 74 34c12-11 38-11 52-1 15 10 15 34 8 57l-4-19c-10-2-26-8-38-17-4 9-13 15-22 17Z"/>
           ${line('M92 38q20-2 36 18M94 46q16 3 29 16M86 39q-13 6-17 22', '#7A6256', 1.2, 0.55)}`,
    )}`
}

/** The round figures of the narration managers, dressed for Christmas. */
function xmas3d(gender: Gender) {
  // Both come from the same entry; the paints are put into the markup ahead of the figure.
  const { paints, figure } = MANAGERS[gender]
  // Each flake is x, y and radius. Fixed places give the same picture on every run, and as the
  // flakes are painted before the figure, it covers any that it reaches.
  const flakes = [
    [22, 70, 3],
    [38, 36, 2],
    [18, 116, 2.5],
    [36, 142, 2],
    [178, 108, 3],
    [164, 138, 2],
    [186, 80, 2],
    [150, 22, 2.5],
  ]
  // The figure and its clothes move down by 10 together, which makes room for the hat: its top, at
  // about 4, comes to about 14. The ground and the flakes stay outside the group and don't move.
  // The hanging end of the scarf precedes the loop, which hides where it begins, and the fur is
  // laid over the lower edge of the hat.
  return `${paints}${rounded('night', '#3E9A6D', '#10432F')}${rounded('red', '#FF6A5E', '#B01A24')}${rounded('fur', '#FFFFFF', '#D5DCE6')}
    ${ground('url(#night)')}${flakes.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" opacity=".85"/>`).join('')}
    <g transform="translate(0 10)">${figure(SMILING)}
      <path fill="url(#red)" d="M108 156h20l5 40h-22Z"/><path fill="url(#red)" d="M70 138q30 14 60 0 8 8 4 18-34 18-68 0-4-10 4-18Z"/>
      ${line('M82 146l-3 14M100 149v14M118 146l3 14M113 178h15', '#FFF4EA', 4)}
      <path fill="url(#red)" d="M54 56C60 20 86 2 112 4c26 2 44 22 52 50l-9 4-11-14 2 14Z"/>
      <path fill="url(#fur)" d="M50 50q50-24 100 0c7 5 5 20-4 19q-46-20-92 0c-9 1-11-14-4-19Z"/><circle cx="162" cy="62" r="12" fill="url(#fur)"/>
    </g>`
}

/** A toy: a head like a ball, and the colours of sweets. */
function pastel3d(gender: Gender) {
  const isWoman = gender === 'female'
  // The ball of hair spans x = 37 to 163 and the face over it 44 to 156, which leaves a rim of
  // hair; the fringe is then laid on the forehead. The eyes are symmetric, but are mapped instead
  // of mirrored so that the large glint is 3 units left of the centre in both: at 73 and 121.
  return `${BLURS}${rounded('skin', '#FFF5EC', '#FAC9B4')}${rounded('eye', '#6B4A55', '#221419')}
    ${isWoman ? rounded('back', '#FFF0F7', '#F7BFDC') + rounded('hair', '#D9A78A', '#94604C') + rounded('coat', '#E3D6FF', '#A78FE8') : rounded('back', '#F0FFF8', '#A9E5D2') + rounded('hair', '#B08D78', '#62453A') + rounded('coat', '#FFF3BD', '#F2C55C')}
    ${ground('url(#back)')}
    ${isWoman ? '<g fill="url(#hair)"><circle cx="48" cy="50" r="21"/><circle cx="152" cy="50" r="21"/></g>' : ''}
    <ellipse cx="100" cy="200" rx="48" ry="46" fill="url(#coat)"/><ellipse cx="100" cy="160" rx="36" ry="14" fill="url(#coat)"/>
    ${line('M91 174v14M109 174v14', '#fff', 3.5)}
    <ellipse cx="100" cy="90" rx="63" ry="60" fill="url(#hair)"/>
    ${paired('<circle cx="43" cy="114" r="10" fill="#FBD3C0"/>')}<ellipse cx="100" cy="109" rx="56" ry="50" fill="url(#skin)"/>
    <path fill="url(#hair)" d="${isWoman ? 'M40 108C34 60 62 34 100 34s66 26 60 74q-10-6-14-22-12 8-28 2l-4-12-3 13q-14 3-26 0l-3-13-4 12q-12 5-24-2-4 16-14 22Z' : 'M41 104C34 60 60 34 96 32q0-14 16-14-5 6-3 14c36 4 57 30 50 72q-9-6-12-20-18 6-32-8-10 14-30 6-14 10-31 4-4 12-13 18Z'}"/>
    ${blurred(1, `${line('M64 58q14-15 36-15', '#fff', 7, 0.4)}${paired('<ellipse cx="63" cy="131" rx="11" ry="7" fill="#FF9AA5" opacity=".65"/>')}`)}
    ${[76, 124].map(x => `<ellipse cx="${x}" cy="113" rx="10" ry="12" fill="url(#eye)"/><circle cx="${x - 3}" cy="108" r="4" fill="#fff"/><circle cx="${x + 4}" cy="118" r="1.8" fill="#fff"/>`).join('')}
    <path fill="#E8707C" d="M92 131q8 2 16 0-1 10-8 10t-8-10Z"/>`
}

/** Flat colour within fine lines, under a summer sky. */
function anime(gender: Gender) {
  const isWoman = gender === 'female'
  const [hair, shine] = isWoman ? ['#4B3566', '#9C82C4'] : ['#22324F', '#5F83B8']
  // The iris has this radius and the white one unit less, so the iris reaches past it above and
  // below: the woman's goes from 90 to 112, the man's from 93 to 109.
  const eyeHeight = isWoman ? 11 : 8
  // With `x2` at 0 and `y2` at 1 the gradients run downward instead of from left to right, and
  // they stretch with the shape, so one iris gradient suits both eye heights. Shapes in the
  // stroked group inherit its fine line. The front hair must cover the brows and eyes that are
  // drawn after that group, so it stands outside and repeats the stroke itself. The shine comes
  // last, on top of the hair.
  return `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#4FA8F5"/><stop offset="1" stop-color="#DDF3FF"/></linearGradient>
    <linearGradient id="iris" x2="0" y2="1"><stop stop-color="#1F1A3C"/><stop offset="1" stop-color="${isWoman ? '#D98BE8' : '#58C4F0'}"/></linearGradient>
    ${ground('url(#sky)')}<path fill="#fff" d="M0 112a16 16 0 0 1 26 6 14 14 0 0 1 18 22v60H0ZM200 84a18 18 0 0 0-26 18 16 16 0 0 0-16 26v72h42Z"/>
    <g stroke="#2A2036" stroke-width="1.3" stroke-linejoin="round">
      ${isWoman ? `<path fill="${hair}" d="M50 84C48 44 70 22 100 22s52 22 50 62c0 34 8 62 16 90l-18-8v24H52v-24l-18 8c8-28 16-56 16-90Z"/>` : ''}
      <path fill="#F2C4B0" d="M89 126h22v28l-11 22-11-22Z"/>
      <path fill="${isWoman ? '#fff' : '#2B3040'}" d="M34 200c2-30 22-40 54-48l12 22 12-22c32 8 52 18 54 48Z"/>
      ${isWoman ? `${paired('<path fill="#2F4A8A" d="M88 151l-30 11 42 28v-16Z"/><path fill="#F0506A" d="M100 187l-20-7v19Z"/>')}` : `${paired('<path fill="#fff" d="M88 146l-9 9 10 23 11-10Z"/><path fill="#FFE6D6" d="M62 90c-10-4-8 18 4 20Z"/>')}<path fill="#D9475A" d="M100 168l-5 6 2 4-4 22h14l-4-22 2-4Z"/>`}
      <path fill="#FFEBDD" d="M62 66h76v32c0 20-22 36-38 44-16-8-38-24-38-44Z"/>
    </g>
    ${paired(`<ellipse cx="81" cy="101" rx="10.5" ry="${eyeHeight - 1}" fill="#fff"/><ellipse cx="82" cy="101" rx="7" ry="${eyeHeight}" fill="url(#iris)"/><ellipse cx="82" cy="100" rx="2.8" ry="4.5" fill="#1A1430"/>
      ${line(isWoman ? 'M68 96q11-11 24-3M70 94l-4-3' : 'M69 96q11-6 23-1', '#2A2036', 2.8)}${isWoman ? line('M71 119l3-4M76 120l3-4M81 120l3-4', '#F58C98', 1.2) : line('M70 87l21 1', hair, 2.2)}`)}
    <g fill="#fff"><circle cx="79" cy="97.5" r="2.8"/><circle cx="115" cy="97.5" r="2.8"/></g>
    ${line('M100 114l1 2', '#C08672', 1.4)}${line('M93 126q7 5 14 0', '#9A4A4E', 1.5)}
    <path fill="${hair}" stroke="#2A2036" stroke-width="1.3" stroke-linejoin="round" d="${isWoman ? 'M100 24C66 24 52 50 54 88q0 30 12 50-4-30 2-56l6-14q-1 12 3 20 4-12 11-22 0 16 8 26 6-12 8-28 6 14 14 22 3-10 2-20 7 8 12 20 5 24 2 52 12-20 12-50c2-38-12-64-46-64Z' : 'M60 102l-8-22-10 2 10-20-12-4 18-12-4-14 20 1 8-17 16 9 18-11 7 16 21-1-3 17 17 10-11 7 8 19-9-2-7 22-6-28-6 10-9-20-4 22-12-20-7 26-8-26-11 20-1-16Z'}"/>
    <path fill="${shine}" d="M66 56q34-22 68 0l-9-1-4 6-6-9-7 6-7-8-7 8-7-6-6 9-5-6Z"/>`
}

/** A figure from a film: nearly true proportions, large eyes, and light from behind. */
function semireal(gender: Gender) {
  const isWoman = gender === 'female'
  const head = NATURAL_HEAD[gender]
  // Painted twice: first pale and blurred behind the figure, as its rim of light, then with its
  // own gradient in front of the face. One outline for both keeps the rim in step with the hair.
  const hair = isWoman
    ? 'M104 26C74 22 56 44 57 74c0 14-9 22-6 36 2 10-4 16 2 26 6 9 20 8 26 0-12-14-12-38-7-58 14-4 28-14 36-28 8 12 18 18 22 30 4 20 3 42-8 56 6 8 20 9 26 0 6-10 0-16 2-26 3-14-6-22-6-36 0-28-14-48-40-48Z'
    : 'M66 88C58 70 58 52 68 42c0-14 22-24 42-20 10 2 16 0 22-2 2 8 0 12-2 15 13 10 12 34 4 53l-5-24c-4-3-7-6-9-10-14 8-32 6-44 2-5 8-8 20-10 32Z'
  // The matrix enlarges the figure by 1.18 and shifts it by -18, so that x = 100 stays where it
  // is: 118 - 18. Line widths grow along, from 1.9 to about 2.2. The pale copy of hair and head is
  // moved 2.5 to the right and 1 up, and what the figure leaves uncovered is the light from
  // behind; the bright line inside the face lies on the same side. The ground is outside the group
  // and keeps its size.
  return `${BLURS}${rounded('back', '#2F6F80', '#0C1E2E')}${rounded('skin', '#FFDFC4', '#C47E5C')}${rounded('hair', '#A5623A', '#35190F')}${rounded('iris', '#2A140A', '#A8642C')}
    ${isWoman ? rounded('coat', '#F0B040', '#8F5510') : rounded('coat', '#C2543E', '#5C1D18')}
    <clipPath id="head"><path d="${head}"/></clipPath><clipPath id="eye"><path d="M76 88c2-10 16-10 18 1-4 6-15 6-18-1Z"/></clipPath>
    ${ground('url(#back)')}${blurred(1, '<g fill="#FFD58A" opacity=".4"><circle cx="26" cy="78" r="10"/><circle cx="172" cy="60" r="8"/><circle cx="178" cy="120" r="12"/></g>')}
    <g transform="matrix(1.18 0 0 1.18 -18 -8)">
      ${blurred(1, `<g fill="#9BEBFF" transform="translate(2.5 -1)"><path d="${hair}"/><path d="${head}"/></g>`)}
      ${isWoman ? '<path fill="#2E160E" d="M64 70h72v68H64Z"/>' : paired('<ellipse cx="65" cy="93" rx="6" ry="9.5" fill="#DD9873"/>')}
      <path fill="#B9775A" d="M87 120h26v34H87Z"/><path fill="url(#coat)" d="M30 190c3-26 24-34 54-42h32c30 8 51 16 54 42Z"/>
      <path fill="url(#coat)" d="M83 138q17 9 34 0l3 15q-20 11-40 0Z"/>${line('M88 143v11M96 145v11M104 145v11M112 143v11', '#000', 1, 0.18)}
      <path fill="url(#skin)" d="${head}"/>
      <g clip-path="url(#head)">${blurred(1, `${line('M134 70q2 40-22 64', '#BFF1FF', 3, 0.8)}${paired('<ellipse cx="79" cy="105" rx="8" ry="5" fill="#F0705F" opacity=".35"/><ellipse cx="85" cy="85" rx="11" ry="8" fill="#A45E40" opacity=".3"/>')}<ellipse cx="102" cy="106" rx="7" ry="3.5" fill="#8F4B30" opacity=".7"/>`)}</g>
      ${blurred(0, '<ellipse cx="100" cy="102" rx="6" ry="4.5" fill="#F2B08E"/><ellipse cx="98.5" cy="100" rx="2.2" ry="1.6" fill="#FFEEDD"/>')}
      ${paired(`<g clip-path="url(#eye)"><path fill="#FBF6F2" d="M70 74h30v24H70Z"/><circle cx="86" cy="87" r="5.6" fill="url(#iris)"/><circle cx="86" cy="87" r="2.7" fill="#120804"/></g>${line('M75.5 88c2.5-10 16.5-10 18.5 1', '#2A140C', isWoman ? 1.9 : 1.2)}${line('M75 76q8-6 18-2', '#4A2412', isWoman ? 2.2 : 3.8)}`)}
      <g fill="#fff"><circle cx="84" cy="84.8" r="1.5"/><circle cx="112" cy="84.8" r="1.5"/></g>
      <path fill="#fff" stroke="${isWoman ? '#C24E4C' : '#A85C48'}" stroke-width="2.2" stroke-linejoin="round" d="M87 114q13 3 26-1-4 9-13 9t-13-8Z"/>
      <path fill="url(#hair)" d="${hair}"/>
      ${blurred(0, line(isWoman ? 'M98 34C78 36 66 52 65 70M100 44Q90 62 72 70M60 100q-2 16 6 32M116 38q18 12 20 40' : 'M74 46q14-18 44-16M82 51q18-2 36-12', '#E9A46C', 1.6, 0.6))}
    </g>`
}

/** Lumps and rolls of clay, each with the marks of fingers and a shadow of its own. */
function clay(gender: Gender) {
  const isWoman = gender === 'female'
  // Each piece is filtered by itself. One filter around the whole figure would give it a single
  // edge and a single shadow, and the pieces would no longer look laid on one another.
  const lump = (art: string) => `<g filter="url(#lump)">${art}</g>`
  // The cheeks use this at `x + (x - 100) * 0.6`, which pushes them outward from the eyes on both
  // sides: 82 gives 71.2 and 118 gives 128.8.
  const ball = (x: number, y: number, r: number, colour: string) =>
    lump(`<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}"/>`)
  // A thick stroke with round ends, which the filter turns into a rolled strip.
  const roll = (d: string, colour: string, width: number) => lump(line(d, colour, width))
  const [skin, hair] = ['#F6C29C', isWoman ? '#8C4A2B' : '#4F3A31']
  // The man's hair, as balls of radius 15. Neighbours overlap, since 58,76 and 62,56 are only
  // about 20 apart, and later ones lie on top.
  const curls = [
    [58, 76],
    [142, 76],
    [62, 56],
    [138, 56],
    [78, 42],
    [122, 42],
    [100, 36],
    [80, 60],
    [120, 60],
    [100, 56],
  ] as const
  // A step without `in` reads the result of the one before it, so a step put in between changes
  // what the next one gets. The noise first bends the outline, by at most 1.75 units each way. A
  // blurred copy shifted up and left then leaves the lower right edge dark, and light falling on
  // the same noise makes the dents. The result is cut to the bent outline before the shadow is
  // added, or the cut would remove the shadow too. The background rectangle reaches 20 units past
  // the square, which keeps its own worn edge out of sight.
  return `<filter id="lump" filterUnits="userSpaceOnUse" x="-20" y="-20" width="240" height="240" color-interpolation-filters="sRGB">
      <feTurbulence type="fractalNoise" baseFrequency=".06" numOctaves="2" result="dents"/>
      <feDisplacementMap in="SourceGraphic" in2="dents" scale="3.5" xChannelSelector="R" yChannelSelector="G" result="shape"/>
      <feGaussianBlur stdDeviation="3"/><feOffset dx="-2" dy="-3" result="lit"/>
      <feFlood flood-color="#4A1E08" flood-opacity=".5"/><feComposite in2="lit" operator="out"/><feComposite in2="shape" operator="atop" result="round"/>
      <feDiffuseLighting in="dents" surfaceScale="2.6" diffuseConstant="1.13"><feDistantLight azimuth="230" elevation="60"/></feDiffuseLighting>
      <feBlend in2="round" mode="multiply"/><feComposite in2="shape" operator="in"/>
      <feDropShadow dx="1" dy="2" stdDeviation="1.4" flood-color="#3A1A08" flood-opacity=".45"/>
    </filter>
    ${lump(`<rect x="-20" y="-20" width="240" height="240" fill="${isWoman ? '#9CCBB8' : '#F0B863'}"/>`)}
    ${lump(`<ellipse cx="100" cy="204" rx="68" ry="56" fill="${isWoman ? '#E8694F' : '#4F8FC4'}"/>`)}
    ${roll('M76 150q24 22 48 0', '#FFF3DC', 13)}${ball(100, 184, 5, '#FFE07A')}
    ${isWoman ? [160, 143, 125].map(y => ball(50, y, 12, hair) + ball(150, y, 12, hair)).join('') : ''}
    ${ball(53, 104, 11, skin)}${ball(147, 104, 11, skin)}${lump(`<ellipse cx="100" cy="98" rx="47" ry="51" fill="${skin}"/>`)}
    ${isWoman ? ['M98 40Q54 40 50 92', 'M102 40q44 0 48 52', 'M98 50Q84 72 58 78', 'M102 50q14 22 40 28'].map(d => roll(d, hair, 18)).join('') : curls.map(([x, y]) => ball(x, y, 15, hair)).join('')}
    ${[82, 118].map(x => `${ball(x + (x - 100) * 0.6, 118, 8, '#F59688')}${ball(x, 97, 10, '#fff')}<circle cx="${x}" cy="98" r="4.6" fill="#22160F"/><circle cx="${x - 1.5}" cy="96.5" r="1.3" fill="#fff"/>`).join('')}
    ${ball(100, 111, 8, '#F5AE88')}${roll('M87 127q13 11 26 0', '#C8473F', 5)}`
}

/** Thick ink, loud colours and a wide grin. */
function cartoon(gender: Gender) {
  const isWoman = gender === 'female'
  const ink = '#1B1416'
  // The rays are a shade of the ground, so the two colours have to be changed together.
  const [back, ray, hair, shirt] = isWoman
    ? ['#FFD531', '#FFB81F', '#D9481F', '#1FB5A8']
    : ['#FF7A59', '#FF9A72', '#2C2430', '#3D6BE8']
  // Ten wedges, one every 36 degrees. Each is 48 wide at a distance of 150, about 18 degrees, so
  // the gaps between them are as wide as the rays. The corners are about 141 from the middle, so
  // the rays reach past them.
  const rays = Array.from(
    { length: 10 },
    (_, i) => `<path fill="${ray}" d="M100 100l-24-150h48Z" transform="rotate(${i * 36} 100 100)"/>`,
  )
  // The group hands its thick ink line to every shape that doesn't set its own. The pupils come
  // after it and so have no outline. They aren't mirror images: the whites are centred on 85 and
  // 115, the pupils on 89 and 113.
  return `${ground(back)}${rays.join('')}
    <g stroke="${ink}" stroke-width="4" stroke-linejoin="round" stroke-linecap="round">
      ${isWoman ? `<path fill="${hair}" d="M100 24c-40 0-58 28-56 68 0 18-4 28-16 30 4 22 30 28 48 20h48c18 8 44 2 48-20-12-2-16-12-16-30 2-40-16-68-56-68Z"/>` : paired('<circle cx="52" cy="104" r="11" fill="#FFCFA3"/>')}
      <path fill="${shirt}" d="M42 204c2-28 20-42 58-42s56 14 58 42Z"/><path fill="#FFCFA3" d="M88 140h24v24q-12 14-24 0Z"/>
      <path fill="#FFCFA3" d="M56 84c0-28 18-40 44-40s44 12 44 40c0 10 6 18 5 30-2 24-24 38-49 38s-47-14-49-38c-1-12 5-20 5-30Z"/>
      <path fill="${hair}" d="${isWoman ? 'M52 92C46 52 68 30 102 30c30 0 52 22 46 62-12-8-20-20-24-36-16 14-44 10-60 16Z' : 'M55 92C46 72 50 54 60 46c-4-10 0-18 6-22 2 6 8 8 14 6 20-12 50-14 74-6-2 8-6 14-12 18 10 12 10 32 3 50l-9-30c-22 6-50 2-68-2Z'}"/>
      <g stroke-width="3">${paired(`<ellipse cx="85" cy="91" rx="13" ry="16" fill="#fff"/>${isWoman ? '<path d="M73 84l-7-4M76 78l-5-5"/>' : ''}`)}</g>
      <path fill="#8E1F2B" d="M72 118q28 10 56 0-4 26-28 26t-28-26Z"/><path fill="#fff" stroke-width="2" d="M74 119q26 9 52 0l-3 9q-23 7-46 0Z"/>
      <path fill="#FF7D8A" stroke="none" d="M89 140q11-9 22 0-11 4-22 0Z"/><path fill="#FFB585" stroke-width="3" d="M97 103c14-2 16 12 0 11"/>
    </g>
    ${[89, 113].map(x => `<ellipse cx="${x}" cy="93" rx="5.5" ry="7.5" fill="${ink}"/><circle cx="${x - 1.5}" cy="90" r="2" fill="#fff"/>`).join('')}`
}

/**
 * The keys are the names of the functions, so renaming one renames its style for whoever looks it
 * up here. Each takes a gender and returns markup without the `svg` element around it.
 * `realPortrait` does the same but is exported separately, so a loop over this record leaves it
 * out.
 */
export const CHARACTERS = { xmas3d, pastel3d, anime, semireal, clay, cartoon }

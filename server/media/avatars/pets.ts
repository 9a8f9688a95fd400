/*
 * Holds the pets' pictures as SVG markup and hands them out by kind. Small helpers write the parts
 * that faces have in common, and they run while `PETS` is built, so each drawing is a finished
 * string once the module is loaded. A caller passes the requested word through `isPetKind` and
 * then gives it to `petPicture`, which joins background and drawing through `picture`. Helpers and
 * drawings share one coordinate system with x = 100 as the middle, so a face that is moved off it
 * can't use the helpers without a transform.
 */
import { picture } from './picture'

/**
 * This colour and the next have the same values in `people.ts`, which keeps its own copies. Change
 * both places if people and pets are to go on looking alike.
 */
const INK = '#3A2B2C'
const BLUSH = '#F8A08C'

/**
 * Two eyes at `gap` to the left and right of the middle, with all measures derived from `size`.
 * `eyes(98, 25)` puts them at x = 75 and x = 125, with radii of 5.5 and about 6.3. The white glint
 * of the left one lands near (76.9, 95.5) with a radius of 1.76. It sits to the upper right in
 * both eyes, which a mirror image by `both` would not give. The glint has to follow its ellipse,
 * because SVG paints later shapes over earlier ones.
 */
const eyes = (y: number, gap: number, size = 5.5) =>
  [100 - gap, 100 + gap]
    .map(
      x =>
        `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 1.15}" fill="${INK}"/><circle cx="${x + size * 0.35}" cy="${y - size * 0.45}" r="${size * 0.32}" fill="#fff"/>`,
    )
    .join('')

/**
 * `gap` is measured from the middle to the centre of each cheek: `cheeks(120, 35)` gives ellipses
 * around x = 65 and x = 135, each 18 wide and 12 high. They are see-through and mix with the fur
 * below, so they must come after the head. The green turtle and lizard pass 0.85 for a stronger
 * colour than the usual half.
 */
const cheeks = (y: number, gap: number, opacity = 0.5) =>
  `<g fill="${BLUSH}" opacity="${opacity}"><ellipse cx="${100 - gap}" cy="${y}" rx="9" ry="6"/><ellipse cx="${100 + gap}" cy="${y}" rx="9" ry="6"/></g>`

/** The mouth of most furry animals: two small curves below the nose. */
const muzzle = (y: number) =>
  `<path d="M100 ${y}v5m0 0q-5 6-11 2m11-2q5 6 11 2" fill="none" stroke="${INK}" stroke-width="3" stroke-linecap="round"/>`

/** A shape and its mirror image. */
const both = (shape: string) => `${shape}<g transform="matrix(-1 0 0 1 200 0)">${shape}</g>`

/**
 * The keys are the words that the `pet` query accepts, so a renamed one is no longer found under
 * its old word. Within a drawing, order is depth: the rabbit's ears come before its head, which
 * covers their roots, while the dog's come after and hang over it. `both` maps x to 200 - x, so an
 * ear that starts at 66 gets a twin at 134. The lizard's face is drawn around the middle and then
 * shifted by (-1, -56), which brings its eyes from y = 110 to 54. The goldfish is seen from the
 * side and has its single eye written out.
 */
const PETS = {
  dog: {
    back: '#FFEBC2',
    drawing: `
      <path fill="#F4C88F" d="M48 200c2-30 22-44 52-44s50 14 52 44Z"/>
      <path fill="#E5654F" d="M66 160q34 18 68 0l4 10q-38 20-76 0Z"/><circle cx="100" cy="178" r="7" fill="#FFD66B"/>
      <path fill="#F4C88F" d="M46 94c0-34 24-52 54-52s54 18 54 52c0 40-20 66-54 66s-54-26-54-66Z"/>
      <path fill="#FFF4E4" d="M100 42c-9 20-11 42-13 56-16 8-22 20-20 34 2 18 16 28 33 28s31-10 33-28c2-14-4-26-20-34-2-14-4-36-13-56Z"/>
      ${both('<path fill="#B9794A" d="M66 52C44 42 26 62 24 92c-1 22 4 38 16 38 14 0 14-20 16-38 1-16 4-28 10-40Z"/>')}
      ${eyes(98, 25)}${cheeks(120, 35)}
      <path fill="${INK}" d="M88 114q12-6 24 0c2 8-6 14-12 14s-14-6-12-14Z"/>
      <path fill="#F08C86" d="M92 136h16v8a8 8 0 0 1-16 0Z"/>${muzzle(127)}`,
  },
  cat: {
    back: '#D3E9F8',
    drawing: `
      <path fill="#F5A65B" d="M50 200c2-28 22-42 50-42s48 14 50 42Z"/>
      ${both('<path fill="#F5A65B" d="M42 96C38 66 40 44 46 34c2-4 6-4 9-1l32 25Z"/><path fill="#FBC9B4" d="M51 72c-1-12 0-20 2-26l20 17Z"/>')}
      <path fill="#F5A65B" d="M38 106c0-34 28-54 62-54s62 20 62 54-26 56-62 56-62-22-62-56Z"/>
      <path fill="#FFF6EA" d="M100 112c18 0 32 10 32 26 0 14-12 24-32 24s-32-10-32-24c0-16 14-26 32-26Z"/>
      <g stroke="#D9823A" stroke-width="7" stroke-linecap="round"><path d="M100 56v20M82 60l3 13M118 60l-3 13M42 100h13M145 100h13"/></g>
      ${eyes(104, 27, 6)}${cheeks(124, 45)}
      <path fill="#EE8079" d="M93 117q7-3 14 0c1 5-4 8-7 8s-8-3-7-8Z"/>${muzzle(125)}`,
  },
  rabbit: {
    back: '#FBDCE6',
    drawing: `
      <path fill="#fff" d="M54 200c2-24 20-36 46-36s44 12 46 36Z"/>
      ${both('<path fill="#fff" d="M90 84C92 50 88 14 72 12 54 10 50 50 62 88Z"/><path fill="#F9BFCB" d="M82 76c1-24-1-46-9-48-9-1-10 26-4 50Z"/>')}
      <path fill="#fff" d="M44 118c0-32 24-50 56-50s56 18 56 50-24 50-56 50-56-18-56-50Z"/>
      ${eyes(114, 26)}${cheeks(132, 38)}
      <path fill="#EE8F9F" d="M93 124q7-3 14 0c1 5-4 8-7 8s-8-3-7-8Z"/>
      <path fill="#fff" stroke="#E9D6DA" stroke-width="1.5" d="M94 138h12v8q0 3-3 3h-6q-3 0-3-3Z"/>${muzzle(131)}`,
  },
  hamster: {
    back: '#E3F0CF',
    drawing: `
      ${both('<circle cx="58" cy="60" r="19" fill="#E9A85C"/><circle cx="59" cy="62" r="11" fill="#F8BCA8"/>')}
      <path fill="#E9A85C" d="M100 44c36 0 62 26 66 62 5 40 0 74-10 94H44c-10-20-15-54-10-94 4-36 30-62 66-62Z"/>
      <path fill="#FFF6EA" d="M100 90c10 10 24 12 40 10 20 0 30 14 26 32-3 14-14 22-26 24 6 16 8 30 8 44H52c0-14 2-28 8-44-12-2-23-10-26-24-4-18 6-32 26-32 16 2 30 0 40-10Z"/>
      ${eyes(98, 28, 6)}${cheeks(122, 44)}
      <path fill="#EE8079" d="M94 110q6-3 12 0c1 5-3 7-6 7s-7-2-6-7Z"/>${muzzle(117)}
      <path fill="#7A5A48" d="M100 146c10 8 13 20 0 32-13-12-10-24 0-32Z"/><path stroke="#F4E3CF" stroke-width="3" stroke-linecap="round" d="M100 156v13"/>
      ${both('<path fill="#F8BCA8" d="M72 158c8-5 18-2 20 4 1 7-7 10-14 9-7 0-12-9-6-13Z"/>')}`,
  },
  hedgehog: {
    back: '#F0DDF5',
    drawing: `
      <path fill="#8A6552" d="M40 200c0-40 20-62 60-62s60 22 60 62Z"/>
      <path fill="#8A6552" d="M100 20l12 13 16-8 6 17 18-2 0 18 18 5-7 17 15 11-13 13 10 15-16 8 4 18-18 2-2 18-17-3-6 16H80l-6-16-17 3-2-18-18-2 4-18-16-8 10-15-13-13 15-11-7-17 18-5 0-18 18 2 6-17 16 8Z"/>
      <path fill="#FCE6CF" d="M66 200c0-26 14-40 34-40s34 14 34 40Z"/>
      <g stroke="#6C4C3D" stroke-width="4" stroke-linecap="round"><path d="M100 42v10M78 48l4 9M122 48l-4 9M58 64l7 7M142 64l-7 7M46 86l9 3M154 86l-9 3M42 110h9M158 110h-9"/></g>
      ${both('<circle cx="62" cy="88" r="12" fill="#F3CDAA"/><circle cx="62" cy="89" r="6.5" fill="#F0A892"/>')}
      <path fill="#FCE6CF" d="M100 84c8-10 26-12 36 2 10 13 14 28 12 44-3 24-22 40-48 40s-45-16-48-40c-2-16 2-31 12-44 10-14 28-12 36-2Z"/>
      ${eyes(116, 25)}${cheeks(134, 36)}
      <ellipse cx="100" cy="129" rx="9" ry="7.5" fill="${INK}"/><circle cx="103" cy="126" r="2.2" fill="#fff"/>${muzzle(137)}`,
  },
  parrot: {
    back: '#FFE1D6',
    drawing: `
      <path fill="#4FAE72" d="M100 34c38 0 56 28 56 62 0 40 4 74 8 104H36c4-30 8-64 8-104 0-34 18-62 56-62Z"/>
      <path fill="#FFD95E" d="M100 34c32 0 48 20 48 48 0 34-20 58-48 58s-48-24-48-58c0-28 16-48 48-48Z"/>
      <path fill="#4FAE72" d="M60 52c10-14 24-18 40-18s30 4 40 18c-14-6-26-6-40-6s-26 0-40 6Z"/>
      ${both('<path fill="#3B8F5B" d="M46 134c-8 20-12 44-12 66h22c4-24 2-48-10-66Z"/><ellipse cx="66" cy="118" rx="9" ry="11" fill="#6FA8E0"/>')}
      ${eyes(86, 27, 6)}
      <path fill="#F2814F" d="M84 92c4-9 28-9 32 0 3 12-2 30-16 40-14-10-19-28-16-40Z"/><path fill="#FFB78F" d="M88 91c4-5 20-5 24 0-3 4-21 4-24 0Z"/>
      <path d="M86 108q14 8 28 0" fill="none" stroke="#CF6234" stroke-width="2.5" stroke-linecap="round"/>`,
  },
  turtle: {
    back: '#CFEDE4',
    drawing: `
      <path fill="#9C6D45" d="M22 146C22 80 54 34 100 34s78 46 78 112c0 14-10 22-26 22H48c-16 0-26-8-26-22Z"/>
      <path fill="#C4976A" d="M36 140C37 86 64 48 100 48s63 38 64 92c0 8-4 12-12 12H48c-8 0-12-4-12-12Z"/>
      <path fill="none" stroke="#9C6D45" stroke-width="6" stroke-linejoin="round" d="M82 62h36l14 28-14 28H82L68 90ZM82 62l-8-14M118 62l8-14M68 90H40M132 90h28"/>
      ${both('<path fill="#7DB866" d="M38 160c-14 6-18 26-8 34 12 8 36 4 42-8l2-26Z"/>')}
      <path fill="#8CC474" d="M54 138c0-28 18-46 46-46s46 18 46 46-18 48-46 48-46-20-46-48Z"/>
      <g fill="#74AD5E"><circle cx="88" cy="104" r="4.5"/><circle cx="102" cy="100" r="3.5"/><circle cx="114" cy="107" r="4"/></g>
      ${eyes(134, 24, 6)}${cheeks(150, 30, 0.85)}
      <path d="M87 154q13 11 26 0" fill="none" stroke="${INK}" stroke-width="3.2" stroke-linecap="round"/>
      <g fill="#5E9349"><circle cx="96" cy="144" r="1.6"/><circle cx="104" cy="144" r="1.6"/></g>`,
  },
  lizard: {
    back: '#DFE0FA',
    drawing: `
      <g fill="none" stroke="#57B585" stroke-linecap="round" stroke-linejoin="round">
        <path stroke-width="13" d="M74 100L44 108 32 86M124 98l30 2 14-20M80 132l-26 16 4 22M126 128l26 8 14-16"/>
        <path stroke-width="7" d="M32 86l-13-2M32 86l-5-13M32 86l9-10M168 80l-8-11M168 80l6-12M168 80l13-1M58 170l-13 4M58 170l2 13M58 170l12 5M166 120l1-14M166 120l12-7M166 120l13 5"/>
      </g>
      <path fill="#57B585" d="M70 74c20-12 40-12 54 0 10 18 14 40 6 62-6 18-10 26-2 32 8 5 18-2 17-11 0-6-8-7-9-1 -9-4-6-18 5-18 12 0 18 11 17 22-2 16-18 26-36 22-26-6-36-28-44-54-6-20-12-36-8-54Z"/>
      <path fill="#57B585" d="M96 20c26-2 46 16 48 38 1 20-18 34-42 36-26 1-46-10-48-30-1-22 16-42 42-44Z"/>
      <g fill="#3E9A6C"><circle cx="92" cy="112" r="5.5"/><circle cx="110" cy="104" r="4.5"/><circle cx="108" cy="126" r="6"/><circle cx="94" cy="138" r="4"/><circle cx="110" cy="150" r="4.5"/><circle cx="98" cy="32" r="4"/><circle cx="110" cy="36" r="3"/></g>
      <g transform="translate(-1 -56)">${eyes(110, 27, 6.5)}${cheeks(126, 31, 0.85)}</g>
      <path d="M82 72q17 12 34 0" fill="none" stroke="${INK}" stroke-width="3.2" stroke-linecap="round"/>`,
  },
  goldfish: {
    back: '#D3E9F8',
    drawing: `
      <path fill="#FFB469" d="M124 100c16-30 42-44 58-38 8 4 0 20-8 36 10 18 18 36 8 42-16 6-44-8-58-40Z"/>
      <path fill="#FFB469" d="M66 66c10-24 36-32 56-24 6 3 0 14-4 28ZM78 136c4 16 16 28 32 28 8 0 6-14 2-30Z"/>
      <path fill="#F5803E" d="M18 102c6-30 34-46 64-46 32 0 54 20 60 44-8 26-28 46-60 46-30 0-58-16-64-44Z"/>
      <path fill="#FF9A55" d="M70 140c-26-4-46-18-52-38 14 8 30 10 46 8 20-2 40-10 52-28 4 32-18 56-46 58Z"/>
      <g fill="none" stroke="#E0672A" stroke-width="3.5" stroke-linecap="round"><path d="M92 84q8 8 0 17M108 92q8 8 0 17M92 112q8 8 0 16M146 90l20-12M148 102h22M146 112l18 12"/></g>
      <circle cx="52" cy="92" r="13" fill="#fff"/><ellipse cx="50" cy="93" rx="7.5" ry="8.5" fill="${INK}"/><circle cx="53" cy="89" r="2.6" fill="#fff"/>
      <ellipse cx="62" cy="114" rx="9" ry="6" fill="#F4574A" opacity=".45"/>
      <path d="M24 112q10 8 20 1" fill="none" stroke="${INK}" stroke-width="3.5" stroke-linecap="round"/>
      <g fill="none" stroke="#fff" stroke-width="4"><circle cx="34" cy="52" r="8"/><circle cx="52" cy="32" r="5"/></g>`,
  },
  generic: {
    back: '#FFEBC2',
    drawing: `
      <g fill="#E9975F"><ellipse cx="52" cy="98" rx="15" ry="20" transform="rotate(-24 52 98)"/><ellipse cx="82" cy="66" rx="16" ry="22" transform="rotate(-8 82 66)"/><ellipse cx="118" cy="66" rx="16" ry="22" transform="rotate(8 118 66)"/><ellipse cx="148" cy="98" rx="15" ry="20" transform="rotate(24 148 98)"/>
      <path d="M100 98c22 0 44 26 44 44 0 14-11 20-22 19-8-1-14-4-22-4s-14 3-22 4c-11 1-22-5-22-19 0-18 22-44 44-44Z"/></g>`,
  },
}

/**
 * Taken from the keys, so a new entry in `PETS` is all that it takes to add a kind; the check
 * below accepts it too.
 */
type PetKind = keyof typeof PETS

/**
 * Only own keys count. With `in`, the word `constructor` would pass as well, because every plain
 * object inherits it, and `petPicture` would then find neither background nor drawing. Case
 * matters: `dog` is a kind, `Dog` is not. For the compiler a true answer narrows the text to
 * `PetKind`, which is what lets `drawingFor` pass it on.
 */
export const isPetKind = (kind: string): kind is PetKind => Object.hasOwn(PETS, kind)

/**
 * Expects a kind that `isPetKind` has accepted; for an unknown word such as `dragon`, reading
 * `back` would throw. The strings handed to `picture` are the same at each call for a kind.
 * `avatarCalls` uses the resulting drawing as the key under which it keeps the PNG, so anything
 * that varies from call to call, such as a random detail, would add a new entry each time.
 */
export const petPicture = (kind: PetKind) => picture(PETS[kind].back, PETS[kind].drawing)

/*
 * Builds one SVG of a bottle on a white disc and saves it as a PNG. The bottle is drawn in its own
 * box of 261 by 338 units, and a single transform, worked out first, scales and places it on the
 * disc.
 */
import sharp from 'sharp'

const SIZE = 512
const INK = '#1A1D21'

/** The bottle keeps the 261 × 338 box of the one that moves in the app, at the width it has in an avatar. */
const scale = (SIZE * 0.62) / 261
/**
 * The scale is 317.44 / 261, about 1.216, so the bottle is 317 wide and 411 high. That gives 97.28
 * for left and about 44.5 for top, 6 pixels above the true middle.
 */
const left = (SIZE - 261 * scale) / 2
const top = (SIZE - 338 * scale) / 2 - 6

/**
 * Used for the air, the clip and the outline, so the three always agree. The upper edge at y 56
 * disappears under the cap, which reaches down to 58.
 */
const glass = `M88 56V76C88 92 76 98 62 107L34 125C14 138 6 152 6 174V286C6 315 22 331 51 331H210
  C239 331 255 315 255 286V174C255 152 247 138 227 125L199 107C185 98 173 92 173 76V56Z`
/**
 * Left open so that it can serve twice: closed with V338H0Z it bounds the liquid, and alone it is
 * the bright line on top.
 */
const surface = 'M0 168C45 187 88 185 130 171S212 154 261 172'

/**
 * The clip is the glass shrunk about its middle, which keeps a rim between liquid and outline: the
 * left side moves from x 6 to about 16.6, while the stroke ends at 11.5.
 */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
  <defs>
    <linearGradient id="liquid" x2="0" y2="1">
      <stop stop-color="#FFBE3D"/><stop offset=".4" stop-color="#FFB020"/><stop offset="1" stop-color="#FF8420"/>
    </linearGradient>
    <linearGradient id="shade">
      <stop offset=".62" stop-color="#E8590C" stop-opacity="0"/><stop offset="1" stop-color="#E8590C" stop-opacity=".38"/>
    </linearGradient>
    <linearGradient id="air" y2=".6"><stop stop-color="#EAF0F6"/><stop offset="1" stop-color="#D9E2EB"/></linearGradient>
    <linearGradient id="cap"><stop stop-color="#3D434B"/><stop offset=".6" stop-color="${INK}"/></linearGradient>
    <clipPath id="inside">
      <path d="${glass}" transform="translate(130.5 196) scale(.915 .925) translate(-130.5 -196)"/>
    </clipPath>
  </defs>
  <circle cx="${SIZE / 2}" cy="${SIZE / 2}" r="${SIZE / 2}" fill="#fff"/>
  <g transform="translate(${left} ${top}) scale(${scale})" stroke-linecap="round">
    <path d="${glass}" fill="url(#air)"/>
    <g clip-path="url(#inside)">
      <path d="M0 162C44 146 84 148 130 160S220 174 261 158V338H0Z" fill="#FFD98F"/>
      <path d="${surface}V338H0Z" fill="url(#liquid)"/>
      <path d="${surface}V338H0Z" fill="url(#shade)"/>
      <path d="${surface}" fill="none" stroke="#FFE3A8" stroke-width="5"/>
      <g fill="#fff" opacity=".42">
        <circle cx="150" cy="268" r="10"/><circle cx="176" cy="238" r="6"/><circle cx="141" cy="222" r="4"/>
      </g>
    </g>
    <g fill="none" stroke="#fff" stroke-width="12">
      <path d="M54 138L78 122"/>
      <path d="M38 206V276" stroke-opacity=".75"/>
    </g>
    <path d="${glass}" fill="none" stroke="${INK}" stroke-width="11"/>
    <rect x="77" y="8" width="107" height="50" rx="16" fill="url(#cap)"/>
    <path d="M95 24V42" stroke="#fff" stroke-opacity=".4" stroke-width="8"/>
  </g>
</svg>`

// PNG keeps the corners outside the disc transparent.
sharp(Buffer.from(picture)).png({ compressionLevel: 9 }).toFile('assets/images/velu_bottle_service_avatar.png')

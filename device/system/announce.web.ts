import type * as phone from './announce'

const region = document.createElement('div')
region.ariaLive = 'polite'
// Out of sight, but not hidden from those who listen.
Object.assign(region.style, {
  position: 'fixed',
  width: '1px',
  height: '1px',
  overflow: 'hidden',
  clipPath: 'inset(50%)',
})
// A reader hears only what changes in a region that it knows already.
document.body.append(region)

export const announce: typeof phone.announce = text => {
  region.textContent = text
}

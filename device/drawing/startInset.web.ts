import type * as phone from './startInset'

// A browser tells it to style sheets only.
const measured = document.body.appendChild(document.createElement('div'))
measured.style.height = 'env(safe-area-inset-bottom)'
export const START_BOTTOM_INSET: typeof phone.START_BOTTOM_INSET = measured.offsetHeight
measured.remove()

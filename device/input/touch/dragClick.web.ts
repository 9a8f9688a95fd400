import type * as phone from './dragClick'

// A browser clicks what the mouse has moved along with, so a sheet dragged by its button would press it.
export const ignoreDragClick: typeof phone.ignoreDragClick = () => {
  const ignore = (event: Event) => event.stopPropagation()
  window.addEventListener('click', ignore, true)
  setTimeout(() => window.removeEventListener('click', ignore, true), 0)
}

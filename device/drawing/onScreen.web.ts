import type * as phone from './onScreen'

export const watchOnScreen: typeof phone.watchOnScreen = (view, onChange) => {
  const observer = new IntersectionObserver(entries => onChange(entries.at(-1)?.isIntersecting ?? true))
  // In a browser a view is an element of the page.
  if (view instanceof Element) observer.observe(view)
  return () => observer.disconnect()
}

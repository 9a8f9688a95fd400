import type * as phone from './onScreen'

export const watchOnScreen: typeof phone.watchOnScreen = (view, onChange, leastShare = 0) => {
  const observer = new IntersectionObserver(entries => onChange(entries.at(-1)?.isIntersecting ?? true), {
    threshold: leastShare,
  })
  // In a browser a view is an element of the page.
  if (view instanceof Element) observer.observe(view)
  return () => observer.disconnect()
}

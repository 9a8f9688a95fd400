export {}

// A browser takes the keys from a button that is disabled, as while it waits for an answer. Without the attribute it can
// keep them, and still ignores them.
document.addEventListener('focusout', ({ target, relatedTarget }) => {
  if (relatedTarget || !(target instanceof HTMLButtonElement) || !target.disabled) return
  target.disabled = false
  target.focus({ preventScroll: true })
})

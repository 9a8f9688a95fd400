import type * as phone from './windowName'

function nameIn(dialog: HTMLElement) {
  const title = dialog.querySelector('[role=heading]')?.textContent
  const field = dialog.querySelector<HTMLInputElement>('input, textarea')
  return title || field?.ariaLabel || field?.placeholder || null
}

/** Has its name read out. Only for now can it have the focus, which otherwise begins with its first control. */
function readOut(dialog: HTMLElement) {
  dialog.tabIndex = -1
  dialog.addEventListener('blur', () => dialog.removeAttribute('tabindex'), { once: true })
  dialog.focus()
}

export const nameAfterContent: typeof phone.nameAfterContent = dialog => {
  if (!(dialog instanceof HTMLElement)) return
  dialog.ariaLabel = nameIn(dialog)
  // A sheet of several steps changes its title, and the button that was pressed may go with its step. The observer goes
  // with the element.
  new MutationObserver(() => {
    const name = nameIn(dialog)
    if (name === dialog.ariaLabel) return
    dialog.ariaLabel = name
    if (document.activeElement === document.body) readOut(dialog)
  }).observe(dialog, { childList: true, characterData: true, subtree: true })
}

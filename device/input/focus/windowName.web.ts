import type * as phone from './windowName'

function nameIn(dialog: HTMLElement) {
  const title = dialog.querySelector('[role=heading]')?.textContent
  const field = dialog.querySelector<HTMLInputElement>('input, textarea')
  return title || field?.ariaLabel || field?.placeholder || null
}

export const nameAfterContent: typeof phone.nameAfterContent = dialog => {
  if (!(dialog instanceof HTMLElement)) return
  const name = () => {
    dialog.ariaLabel = nameIn(dialog)
  }
  name()
  // A sheet of several steps changes its title. The observer goes with the element.
  new MutationObserver(name).observe(dialog, { childList: true, characterData: true, subtree: true })
}

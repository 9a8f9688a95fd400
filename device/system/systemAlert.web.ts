import type * as phone from './systemAlert'

const INK = '#1A1D21'
/** Until then, the key that has answered would press what had the focus before. */
const KEY_LET_GO_MS = 200
const BUTTON_INK = { cancel: '#676C74', destructive: '#E02D3C' }

const box = (tag: 'div' | 'button', style: string, ...content: (string | Node)[]) => {
  const made = document.createElement(tag)
  made.style.cssText = style
  made.append(...content)
  return made
}

// A browser's own dialog lies above everything else on the page and keeps the focus, as the phone's alert does.
export const systemAlert: typeof phone.systemAlert = (title, message, buttons, onCancel) => {
  const dialog = document.createElement('dialog')
  dialog.role = 'alertdialog'
  dialog.ariaLabel = title
  dialog.style.cssText = `margin:auto;width:min(320px,80vw);padding:0;border:0;border-radius:20px;background:#fff;color:${INK};font:16px/24px Pretendard-Regular;word-break:keep-all;overflow-wrap:anywhere`

  const opener = document.activeElement
  const giveFocusBack = () => {
    const isFree = document.activeElement === document.body
    if (isFree && opener instanceof HTMLElement) opener.focus({ preventScroll: true })
  }
  const end = (then?: () => void) => {
    dialog.remove()
    setTimeout(giveFocusBack, KEY_LET_GO_MS)
    then?.()
  }
  const choices = buttons.map(({ text, style, onPress }) => {
    const color = style ? BUTTON_INK[style] : INK
    const look = `padding:12px;border:0;background:none;font:16px Pretendard-SemiBold;color:${color};cursor:pointer`
    const button = box('button', look, text)
    button.onclick = () => end(onPress)
    return button
  })
  dialog.append(
    box(
      'div',
      'padding:24px 24px 12px',
      box('div', 'font:18px/26px Pretendard-Bold', title),
      ...(message ? [box('div', 'margin-top:8px;white-space:pre-line', message)] : []),
      box('div', 'display:flex;flex-wrap:wrap;justify-content:flex-end;margin-top:12px', ...choices),
    ),
  )

  // Escape counts when it is let go, so that a sheet beneath doesn't take it for its own.
  dialog.onkeydown = event => {
    if (event.key === 'Escape') event.preventDefault()
  }
  dialog.onkeyup = event => {
    event.stopPropagation()
    if (event.key === 'Escape' && onCancel) end(onCancel)
  }
  dialog.onclick = event => {
    if (event.target === dialog && onCancel) end(onCancel)
  }
  document.body.append(dialog)
  dialog.showModal()
}

export {}

// In a browser a key presses what can be chosen, as it does buttons. Only these are left without theirs.
const LEFT_OUT = new Map([
  [' ', 'div:is([role=radio], [role=checkbox], [role=switch], [role=tab]), a[role=tab]'],
  ['Enter', 'span[role=link]'],
])

const STEPS = new Map([
  ['ArrowLeft', -1],
  ['ArrowRight', 1],
])

/** Goes on to the next of several choices and chooses it. A link that leads to another screen is only focused. */
function chooseNext(chosen: HTMLElement, step: number) {
  const group = chosen.closest('[role=tablist], [role=radiogroup]')
  const choices = [...(group?.querySelectorAll<HTMLElement>('[role=tab], [role=radio]') ?? [])]
  const next = choices.at((choices.indexOf(chosen) + step) % choices.length)
  next?.focus()
  if (next && !next.matches('a')) next.click()
}

document.addEventListener('keydown', event => {
  const { key, target } = event
  if (!(target instanceof HTMLElement) || event.altKey || event.ctrlKey || event.metaKey) return
  const choices = LEFT_OUT.get(key)
  const step = STEPS.get(key)
  if (choices && target.matches(choices)) target.click()
  else if (step && target.matches('[role=tab], [role=radio]')) chooseNext(target, step)
  else return
  event.preventDefault() // the page doesn't scroll
})

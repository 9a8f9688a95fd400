export {}

// In a browser a key presses what can be chosen, as it does buttons. Only these are left without theirs.
const LEFT_OUT = new Map([
  [' ', 'div:is([role=radio], [role=checkbox], [role=switch], [role=tab]), a[role=tab]'],
  ['Enter', 'span[role=link]'],
])

document.addEventListener('keydown', event => {
  const choices = LEFT_OUT.get(event.key)
  if (!choices || !(event.target instanceof HTMLElement) || !event.target.matches(choices)) return
  event.preventDefault() // the page doesn't scroll
  event.target.click()
})

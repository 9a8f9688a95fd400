export {}

// In a browser the space key presses what can be chosen, as it does buttons. Only these are left without it.
const CHOICES = 'div:is([role=radio], [role=checkbox], [role=switch], [role=tab])'

document.addEventListener('keydown', event => {
  if (event.key !== ' ' || !(event.target instanceof HTMLElement) || !event.target.matches(CHOICES)) return
  event.preventDefault() // the page doesn't scroll
  event.target.click()
})

/** @jest-environment jsdom */
import { chooseFiles } from './files.web'

const PHOTO = new File(['photo'], 'sea.jpg')
const setPressed = (isActive: boolean) => Object.assign(navigator, { userActivation: { isActive } })

test.each([
  ['change', [PHOTO]],
  ['cancel', []],
])('the file field stays in the page until its %s', async (event, files) => {
  setPressed(true)
  const choosing = chooseFiles({})
  // The field is there already: `chooseFiles` runs up to its first `await` before it hands back
  // the promise.
  const field = document.querySelector('input[type=file]')
  // The browser's own `files` takes no plain array, so a property of the element covers it.
  Object.defineProperty(field, 'files', { value: files })
  field?.dispatchEvent(new Event(event))
  expect(await choosing).toEqual(files)
  expect(document.querySelector('input')).toBeNull()
})

test('without a press nobody is left waiting for a chooser that the browser won’t open', async () => {
  setPressed(false)
  // No event is sent here, so only the early return can settle this.
  expect(await chooseFiles({})).toEqual([])
})

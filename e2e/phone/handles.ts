import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'

setFlagsFromString('--expose-gc')
const collectGarbage: () => void = runInNewContext('gc')

const unreleased = new Set<object>()
export const unreleasedHandles = () => unreleased.size

/** What a library of the phone hands out. Work on it fails once it is released, or thrown away since nobody holds it. */
export class Handle {
  readonly #native = {}

  constructor() {
    unreleased.add(this.#native)
  }

  release() {
    unreleased.delete(this.#native)
  }

  protected work<Result>(finish: () => Result) {
    return workOn(new WeakRef(this), this.#native, finish)
  }
}

async function workOn<Result>(handle: WeakRef<Handle>, native: object, finish: () => Result) {
  await new Promise(setImmediate)
  collectGarbage()
  if (!handle.deref() || !unreleased.has(native)) throw new Error('The work was given up')
  return finish()
}

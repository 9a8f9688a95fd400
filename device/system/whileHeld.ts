/**
 * Works with what a library of the phone hands out, and gives it back at once, since a picture takes much memory. Until
 * then it stays held: the engine throws away what nobody holds, and what another handle was to make of it fails.
 */
export async function whileHeld<Handle extends object, Result>(
  handle: Handle,
  work: (handle: Handle) => Promise<Result>,
): Promise<Result> {
  try {
    return await work(handle)
  } finally {
    // All can be given back, though the types of some don't say so.
    if ('release' in handle && typeof handle.release === 'function') handle.release()
  }
}

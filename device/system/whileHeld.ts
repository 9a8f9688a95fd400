/**
 * Works with what a library of the phone hands out, and gives it back. The engine throws away what nobody holds: work on
 * it that is under way is given up, and work that still waits for its turn fails.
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

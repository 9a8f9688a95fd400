import type * as phone from '@/device/drawing/fontFiles'

// A test that names `jest.mock('@/device/drawing/fontFiles')` gets a folder in memory, and says what a download brings.
/** The sizes of the files, by their names. */
export const folder = new Map<string, number>()

export const fontFiles: typeof phone.fontFiles = {
  names: async () => [...folder.keys()],
  size: async name => folder.get(name) ?? null,
  remove: async name => void folder.delete(name),
  download: jest.fn(),
  rename: async (name, newName) => {
    folder.set(newName, folder.get(name) ?? 0)
    folder.delete(name)
  },
  load: jest.fn(async () => {}),
}

/*
 * Carries only a width and a height through a chain of changes, and gives a made-up file at the
 * end. A source becomes a Work, whose steps change its size in place, and rendering makes a
 * Picture that can be saved or worked on again.
 */
import { Handle } from './handles'

// Stands in for expo-image-manipulator. Of a picture it knows only the size.

type Size = { width: number; height: number }

const ORIGINAL = { width: 3000, height: 4000 }

class Picture extends Handle {
  constructor(readonly size: Size) {
    super()
  }
  get width() {
    return this.size.width
  }
  get height() {
    return this.size.height
  }
  saveAsync({ base64 }: { base64?: boolean }) {
    // The size is read first so that the callback doesn't hold this object. Otherwise it could
    // never be found thrown away while the work runs.
    const { size } = this
    return this.work(() => ({ uri: 'file:///cache/made.jpg', ...size, base64: base64 ? '/9j/' : null }))
  }
}

class Work extends Handle {
  constructor(private size: Size) {
    super()
  }
  resize({ width, height }: Partial<Size>) {
    // Keeps the proportions: a width of 1500 on 3000 x 4000 gives a share of 0.5 and so 1500 x
    // 2000. The height counts only when no width is given.
    const share = width ? width / this.size.width : (height ?? 0) / this.size.height
    return this.crop({ width: this.size.width * share, height: this.size.height * share })
  }
  rotate() {
    return this.crop({ width: this.size.height, height: this.size.width })
  }
  crop({ width, height }: Size) {
    this.size = { width, height }
    return this
  }
  renderAsync() {
    const { size } = this
    return this.work(() => new Picture(size))
  }
}

export const SaveFormat = { JPEG: 'jpeg' }
export const ImageManipulator = {
  manipulate: (source: string | Picture) => new Work(typeof source === 'string' ? ORIGINAL : source.size),
}

import type * as phone from './svgShapes'

// A browser knows these itself. The library's shapes would double what a drawing costs.
export const svgShape: typeof phone.svgShape = tag => tag

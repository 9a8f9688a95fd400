declare module 'subset-font' {
  type Options = { targetFormat: 'woff2' | 'sfnt'; noHinting?: boolean; preserveNameIds?: number[] }
  /** A font with the characters of `text` only. */
  const subsetFont: (font: Buffer, text: string, options: Options) => Promise<Buffer>
  export default subsetFont
}

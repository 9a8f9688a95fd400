declare module 'subset-font' {
  /** A font with the characters of `text` only. */
  const subsetFont: (font: Buffer, text: string, options: { targetFormat: 'woff2' }) => Promise<Buffer>
  export default subsetFont
}

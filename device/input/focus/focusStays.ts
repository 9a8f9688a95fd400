// On a phone a disabled button keeps the keys.
export {}

// A phone's own controls already answer the keys of a keyboard.
export {}

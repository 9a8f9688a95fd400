// A phone's own controls already answer the space key.
export {}

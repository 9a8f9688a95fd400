/** Whether what is written in a font can be measured. A phone's fonts are built into the app by app.json. */
export const useFontReady = (_family: string): boolean => true

import { createContext } from 'react'

/** Yes inside copies of a home banner that are not the live front card: they draw a still picture. */
export const BannerPreviewContext = createContext(false)

import { findTool } from './tools'

// The shell draws pages as the whole browser does, without the cost of a window around each.
const SHELL = 'chromium-headless-shell'
const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The browser for the tests: named by CHROMIUM, found on PATH, or installed where that is possible. */
export function findChromium() {
  const found = process.env.CHROMIUM || findTool(SHELL, BROWSERS)
  if (!found) throw new Error('The browser tests need Chromium: install it, or name it with CHROMIUM=/path/to/chromium')
  return found
}

/*
 * Checks that an icon follows the theme store while mounted, that other sources pass through
 * unchanged, and that the table of dark twins agrees with the image files on disk.
 */
import { readdirSync } from 'node:fs'
import { act, render, screen } from '@testing-library/react-native'
import { Image, type ImageSourcePropType } from 'react-native'
import { useThemeStore } from '@/stores/look/theme'
import { DARK_TWINS } from './darkIcons'
import { ThemedImage } from './ThemedImage'

jest.mock('@/device/storage/tokenStore')

const camera = require('@/assets/images/icons/action/action-icon-camera.png')
const cameraDark = require('@/assets/images/icons/action/action-icon-camera-dark.png')
const shown = () => screen.UNSAFE_getByType(Image).props.source

test('a picture changes with the theme, and back', () => {
  render(<ThemedImage source={camera} />)
  expect(shown()).toBe(camera)
  act(() => useThemeStore.getState().setMode('dark'))
  expect(shown()).toBe(cameraDark)
  act(() => useThemeStore.getState().setMode('light'))
  expect(shown()).toBe(camera)
})

test('a picture without a twin stays', () => {
  const photo = { uri: 'https://a.test/p.jpg' }
  // In the light theme the table isn't consulted, so only the dark one shows what happens to a
  // source it lacks.
  act(() => useThemeStore.getState().setMode('dark'))
  render(<ThemedImage source={photo} />)
  expect(shown()).toBe(photo)
})

test('every icon with a dark drawing is in the table, under its own name', () => {
  // Takes the file name without folder and ending out of the serialized source.
  const nameOf = (source: ImageSourcePropType) => JSON.stringify(source).match(/([^/]+)\.png/)?.[1]
  const twins = [...DARK_TWINS].map(([light, dark]) => [nameOf(light), nameOf(dark)])
  // The path is relative to the working directory, so the tests have to run from the project's
  // root.
  const drawn = readdirSync('assets/images', { recursive: true, withFileTypes: true })
    .map(file => file.name)
    .filter(file => file.endsWith('-dark.png'))
  // Equality of the sorted pairs catches a missing entry, a surplus one and a wrong pairing alike:
  // `action-icon-camera-dark.png` demands the pair `action-icon-camera` and
  // `action-icon-camera-dark`.
  expect(twins.sort()).toEqual(drawn.map(file => [file.replace('-dark.png', ''), file.replace('.png', '')]).sort())
})

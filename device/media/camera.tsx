import { Camera, CameraView } from 'expo-camera'
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import type { Photo } from './photo'

export type Facing = 'back' | 'front'
export type CameraMode = 'picture' | 'video'

export const HAS_TORCH: boolean = true

/** Asks only when it hasn't been allowed yet. */
export const askForCamera = async () => (await Camera.requestCameraPermissionsAsync()).granted

export type Shutter = {
  takePicture: (quality: number) => Promise<Photo | undefined>
  /** Gives the file's address once the recording has ended: by `stop`, at the limit, or with the view. */
  record: (longestSec: number) => Promise<string | undefined>
  stop: () => void
}

export type LiveCameraProps = {
  ref: Ref<Shutter>
  facing: Facing
  mode: CameraMode
  torch: boolean
  /** A share of what the lens can do, from 0 to 1. */
  zoom: number
  onReady: () => void
}

/** What the camera sees, filling what holds it. */
export function LiveCamera({ ref, torch, onReady, ...lens }: LiveCameraProps) {
  const view = useRef<CameraView>(null)
  // Before the view goes, while it can still be told.
  useLayoutEffect(() => () => view.current?.stopRecording(), [])
  useImperativeHandle(ref, () => ({
    takePicture: async quality => {
      const taken = await view.current?.takePictureAsync({ quality })
      return taken && { uri: taken.uri, width: taken.width, height: taken.height }
    },
    record: async maxDuration => (await view.current?.recordAsync({ maxDuration }))?.uri,
    stop: () => view.current?.stopRecording(),
  }))
  return <CameraView ref={view} {...lens} enableTorch={torch} onCameraReady={onReady} style={StyleSheet.absoluteFill} />
}

/*
 * Saves two outlines without a background, each built from the left half of a figure.
 */
import { savePicture } from './draw'

/** Lines to stand behind, over the live picture of a square camera; each side of a figure mirrors the other. */
const guide = (half: string) => {
  // The matrix sends x to 1080 - x, so points at 540 meet their own reflection.
  const figure = `<path d="${half}"/><path d="${half}" transform="matrix(-1 0 0 1 1080 0)"/>`
  // The wider dark line beneath shows 3 units on either side of the white one, which keeps it
  // visible over a bright picture.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1080" fill="none" stroke-linecap="round" stroke-linejoin="round">
    <g stroke="#000" stroke-opacity=".3" stroke-width="14">${figure}</g><g stroke="#fff" stroke-width="8">${figure}</g>
  </svg>`
}

savePicture(
  'portraits/camera-guide-female',
  guide(`M540 190C410 190 352 280 352 400C352 500 346 560 322 610C316 628 326 642 346 642H420
    M540 300C510 350 460 380 396 392V440C396 560 466 640 540 640
    M474 622V700C474 760 250 760 214 900C200 960 196 1020 196 1080`),
)
savePicture(
  'portraits/camera-guide-male',
  guide(`M540 180C420 170 360 240 366 350C368 380 374 400 384 420M540 290C480 310 430 310 404 330C396 360 390 390 384 420
    C350 408 346 450 358 480C366 506 380 516 389 508M384 420V450C384 580 460 650 540 650
    M464 628V710C464 770 200 770 150 900C130 960 124 1020 124 1080`),
)

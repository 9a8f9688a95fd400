import { modalAlert, sheetAlert } from '@/stores/notices/sheetAlert'

export type CameraPermission = 'camera' | 'microphone'

/** Tells where a refused permission is given; `microphonePurpose` says first what the microphone is wanted for. */
export function showCameraRefusal(refused: CameraPermission, microphonePurpose = '') {
  // Without a microphone the camera stays open, and would cover a sheet.
  if (refused === 'camera') sheetAlert('카메라 접근 권한이 필요해요', '설정에서 벨루의 카메라 접근을 허용해 주세요.')
  else
    modalAlert(
      '마이크 접근 권한이 필요해요',
      `${microphonePurpose} 설정에서 벨루의 마이크 접근을 허용해 주세요.`.trim(),
    )
}

import { useState } from 'react'
import { showToast } from '@/stores/notices/toast'

/** Lets something be picked and uploaded, once at a time, and tells when that fails. */
export function useUploading() {
  const [isUploading, setUploading] = useState(false)
  const start = async (pickAndUpload: () => Promise<void>) => {
    if (isUploading) return
    setUploading(true)
    try {
      await pickAndUpload()
    } catch {
      showToast('사진을 올리지 못했어요\n잠시 후 다시 시도해 주세요', 'error', 3600)
    }
    setUploading(false)
  }
  return { isUploading, start }
}

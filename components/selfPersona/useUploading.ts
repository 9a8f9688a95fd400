import { useState } from 'react'
import { showTryLater } from '@/stores/notices/failure'

/** Lets something be picked and uploaded, once at a time, and tells when that fails. */
export function useUploading() {
  const [isUploading, setUploading] = useState(false)
  const start = async (pickAndUpload: () => Promise<void>) => {
    if (isUploading) return
    setUploading(true)
    try {
      await pickAndUpload()
    } catch {
      showTryLater('사진을 올리지 못했어요')
    }
    setUploading(false)
  }
  return { isUploading, start }
}

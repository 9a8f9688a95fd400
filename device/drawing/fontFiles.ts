/** The app's font files by the family names that styles use. The letter face stands in for 마루부리. */
export const FONT_FILES = {
  'MaruBuri-Regular': require('@/assets/fonts/NanumMyeongjo-Regular.ttf'),
  'MaruBuri-Bold': require('@/assets/fonts/NanumMyeongjo-Bold.ttf'),
  'Pretendard-Light': require('@/assets/fonts/Pretendard-Light.otf'),
  'Pretendard-Regular': require('@/assets/fonts/Pretendard-Regular.otf'),
  'Pretendard-Medium': require('@/assets/fonts/Pretendard-Medium.otf'),
  'Pretendard-SemiBold': require('@/assets/fonts/Pretendard-SemiBold.otf'),
  'Pretendard-Bold': require('@/assets/fonts/Pretendard-Bold.otf'),
  'Pretendard-ExtraBold': require('@/assets/fonts/Pretendard-ExtraBold.otf'),
  'Pretendard-Black': require('@/assets/fonts/Pretendard-Black.otf'),
}

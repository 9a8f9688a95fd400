const { CodeGenerator, withMainActivity } = require('expo/config-plugins')

// Said by the activity itself, since its manifest can't tell phones from tablets, and one that unfolds is by turns both.
// The 600 is the app's own `TABLET_MIN_SHORT`.
const KEEP_UPRIGHT = `
  private fun keepPhonesUpright() {
    val isTablet = resources.configuration.smallestScreenWidthDp >= 600
    requestedOrientation =
      if (isTablet) android.content.pm.ActivityInfo.SCREEN_ORIENTATION_UNSPECIFIED
      else android.content.pm.ActivityInfo.SCREEN_ORIENTATION_PORTRAIT
  }

  override fun onStart() {
    keepPhonesUpright()
    super.onStart()
  }

  override fun onConfigurationChanged(newConfig: android.content.res.Configuration) {
    super.onConfigurationChanged(newConfig)
    keepPhonesUpright()
  }`

/** Has the generated Android project turn on tablets only. */
module.exports = config =>
  withMainActivity(config, activity => {
    const { contents } = CodeGenerator.mergeContents({
      src: activity.modResults.contents,
      newSrc: KEEP_UPRIGHT,
      tag: 'upright-phones',
      anchor: /^class MainActivity/,
      offset: 1,
      comment: '//',
    })
    return { ...activity, modResults: { ...activity.modResults, contents } }
  })

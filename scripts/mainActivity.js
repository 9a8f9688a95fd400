const { AndroidConfig, CodeGenerator, withAndroidManifest, withMainActivity } = require('expo/config-plugins')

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

// Whoever comes back to an app that Android has ended, or opens it from the list of recent apps, gets the intent that
// first opened it. Its notification, link or share was followed then.
const FORGET_OLD_INTENT = `
    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }`

// What was tapped to come back is told right after, while React Native still loads. Expo would drop it, so it waits here.
// The script reads a link from the activity itself.
const KEEP_NEW_INTENT = `
  private var earlyIntent: android.content.Intent? = null

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    if (reactDelegate == null) earlyIntent = intent else super.onNewIntent(intent)
  }

  override fun onContentChanged() {
    super.onContentChanged()
    earlyIntent?.let { super.onNewIntent(it) }
    earlyIntent = null
  }`

const ADDITIONS = [
  { tag: 'upright-phones', newSrc: KEEP_UPRIGHT, anchor: /^class MainActivity/, offset: 1 },
  { tag: 'new-intent', newSrc: KEEP_NEW_INTENT, anchor: /^class MainActivity/, offset: 1 },
  { tag: 'old-intent', newSrc: FORGET_OLD_INTENT, anchor: /super\.onCreate\(/, offset: 0 },
]

// Bold text, another language, and a keyboard that is connected or taken away. For each, Android would start the app anew
// in the midst of a letter. It still does for another size of text or display: React Native would leave what is already
// written on the screen in the old one.
const GOES_ON = ['fontWeightAdjustment', 'locale', 'layoutDirection', 'navigation']

const withAdditions = config =>
  withMainActivity(config, activity => {
    const contents = ADDITIONS.reduce(
      (src, addition) => CodeGenerator.mergeContents({ src, comment: '//', ...addition }).contents,
      activity.modResults.contents,
    )
    return { ...activity, modResults: { ...activity.modResults, contents } }
  })

/** Has the generated app turn on tablets only, follow each notification, link and share once, and seldom start anew. */
module.exports = config =>
  withAndroidManifest(withAdditions(config), manifest => {
    const { $: attributes } = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults)
    const known = attributes['android:configChanges'].split('|')
    attributes['android:configChanges'] = [...new Set([...known, ...GOES_ON])].join('|')
    return manifest
  })

const { CodeGenerator, withMainApplication } = require('expo/config-plugins')

// Since React Native 0.86, Android keeps the last place and opacity that the native driver gave to a view, and puts them
// over whatever comes later. A card of home that has come to the top would no longer follow the finger.
const LET_VIEWS_GO = `
    com.facebook.react.internal.featureflags.ReactNativeFeatureFlags.dangerouslyForceOverride(
      object : com.facebook.react.internal.featureflags.ReactNativeNewArchitectureFeatureFlagsDefaults() {
        override fun overrideBySynchronousMountPropsAtMountingAndroid() = false
      }
    )`

/** Has the generated app give each view back once the native driver has moved it. */
module.exports = config =>
  withMainApplication(config, application => {
    const { contents } = CodeGenerator.mergeContents({
      src: application.modResults.contents,
      newSrc: LET_VIEWS_GO,
      tag: 'moved-views',
      comment: '//',
      anchor: /loadReactNative\(this\)/,
      offset: 1,
    })
    return { ...application, modResults: { ...application.modResults, contents } }
  })

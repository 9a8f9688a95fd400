import '@expo/metro-runtime' // first, or nothing reloads while developing
import { renderRootComponent } from 'expo-router/build/renderRootComponent'
import { BrowserRoot } from '@/components/shell/BrowserRoot'

renderRootComponent(BrowserRoot)

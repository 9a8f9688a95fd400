export { Camera as LoadedCamera } from './Camera'

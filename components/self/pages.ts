export { PersonPage } from '../people/PersonPage'
export { SelfPage } from './SelfPage'

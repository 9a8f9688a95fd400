/*
 * Starts the service and prints its address, or hands a failure to `explain`.
 */
import { explain, serve } from './serve'

serve()
  .then(address => console.log(`The service is at ${address}`))
  .catch(explain)

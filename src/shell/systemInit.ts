import { config } from '@/core/config'

/** What holds for the whole run of the app. */
export function systemInit() {
  // A published app tells nothing to whoever connects a computer.
  if (config.env === 'prod')
    for (const name of ['log', 'info', 'warn', 'debug', 'error'] as const) console[name] = () => {}
}

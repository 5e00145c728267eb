/**
 * Asks guests to log in before they browse events further.
 */
export default {
  hint: 'Please log in first to continue browsing events.',
}

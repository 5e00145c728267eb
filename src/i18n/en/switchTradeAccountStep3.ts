/**
 * Tells that the application arrived and how long approval takes.
 */
export default {
  approved: 'Your application has been accepted.',
  hint: 'The application will be reviewed and approved within 1-2 business days.',
}

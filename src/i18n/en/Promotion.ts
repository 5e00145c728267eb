/**
 * Holds the English wording for opening the details, under one key.
 */
export default {
  checkNavigate: 'View Details',
}

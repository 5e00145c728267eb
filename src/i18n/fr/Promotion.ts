/**
 * Holds the French wording for opening the details, under one key.
 */
export default {
  checkNavigate: 'Voir les détails',
}

/**
 * French receipt for the account request, with the expected one to two working days.
 */
export default {
  approved: 'Votre demande a bien été reçue.',
  hint: 'Elle sera examinée sous 1 à 2 jours ouvrés.',
}

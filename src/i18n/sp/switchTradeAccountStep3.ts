/**
 * Gives the Spanish texts that confirm a received application and its 1-2 business day review.
 */
export default {
  approved: 'Hemos recibido su solicitud.',
  hint: 'La revisaremos en un plazo de 1-2 días hábiles.',
}

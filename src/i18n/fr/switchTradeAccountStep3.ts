export default {
  approved: 'Votre demande a été acceptée.',
  hint: 'La demande sera examinée et approuvée sous 1 à 2 jours ouvrés.',
}

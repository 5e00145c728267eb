export default {
  hint: 'Veuillez d’abord vous connecter pour continuer à parcourir les événements.',
}

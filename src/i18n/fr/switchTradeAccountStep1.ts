/**
 * French texts for choosing a trading account; `ccy` set to USD gives "Solde (USD)".
 */
export default {
  currentAccount: 'Compte connecté',
  chooseAccount: 'Sélectionnez le compte à utiliser',
  balance: 'Solde (%{ccy})',
  createNewAccount: 'Ajouter un compte',
  reviewing: 'Vous avez déjà une demande de compte en cours d’examen.',
}

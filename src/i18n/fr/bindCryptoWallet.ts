/**
 * Words the wallet form in French: consent, name, address and verification by code. The texts
 * speak of a "portefeuille", and `invalidWallet` refers to its address, not its name.
 */
export default {
  title: 'Bind Crypto Wallet',
  agree: 'J’accepte d’associer le portefeuille crypto suivant comme compte de dépôt et de retrait.',
  walletName: 'Nom du portefeuille',
  inputWalletName: 'Saisissez le nom de votre portefeuille',
  walletAddress: 'Adresse du portefeuille',
  inputWalletAddress: 'Saisissez l’adresse',
  confirmInfo: 'Confirmez les informations du portefeuille crypto',
  walletOption: 'Options de portefeuille',
  otp: 'Vérification par code',
  invalidWallet: 'Adresse de portefeuille non valide',
}

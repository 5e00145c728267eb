/**
 * French texts for the IB account-opening link and for saving its configuration by name.
 */
export default {
  title: 'Lien d’ouverture de compte IB',
  std: 'Standard',
  copyRebate: 'Copier les rétrocessions',
  save: 'Enregistrer la configuration',
  name: 'Nom',
  plzInputName: 'Saisissez le nom de la configuration',
}

/**
 * Gathers the French messages for network, password, login, account and update alerts.
 * `accountLost` and `accountSelected` take the account through `%{account}`: filled with 1001, the
 * first reads "Le compte 1001 n'est pas disponible". Keep the mark exactly as it is, since a
 * translated name would not be filled in. Those two strings stand in double quotes because they
 * contain straight apostrophes or follow one that does.
 */
export default {
  timeout: 'Délai d’attente du réseau dépassé, veuillez réessayer.',
  unexpectedError: 'Erreur système',
  unexpectedError2: 'Erreur système, veuillez contacter le service client',
  internetUnstable: 'Réseau instable',
  pwNotSame: 'Les deux mots de passe saisis ne correspondent pas',
  pwNotAvailable:
    'Le mot de passe doit contenir des majuscules, des minuscules et des chiffres, et comporter au moins 6 caractères',
  pwIsEarlierOne: 'Votre mot de passe est déjà celui que vous aviez saisi auparavant. Veuillez saisir celui-ci.',
  forceUpdateTitle: 'Mise à jour importante',
  forceUpdateDesc:
    'Une mise à jour importante du système est disponible. Veuillez installer la dernière version pour garantir le bon fonctionnement.',
  forceUpdateBtn: 'Mettre à jour',
  recommendUpdateTitle: 'Notification',
  recommendUpdateDesc: 'Une nouvelle version est disponible',
  recommendUpdateBtn: 'Mettre à jour',
  loginLiveAcAlready: 'Vous êtes déjà connecté à un compte réel',
  accountException: 'Problème de compte. Veuillez contacter le service client.',
  accountLost: "Le compte %{account} n'est pas disponible",
  accountSelected: 'Le compte %{account} est maintenant sélectionné. Vérifiez-le avant de trader.',
  domainExpcetion: 'Problème de connexion détecté, veuillez contacter le service client',
}

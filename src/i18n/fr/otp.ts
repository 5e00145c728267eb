/**
 * French texts for verification codes sent by SMS or email. Each channel has its own request and
 * confirmation text, so callers must pick the matching pair.
 */
export default {
  inputOtp: 'Code de vérification',
  otpAlreadySend: 'Le code de vérification a été envoyé sur votre mobile',
  otpAlreadySendToEmail: 'Le code de vérification a été envoyé à votre adresse email',
  otpToMobile: 'Envoyer le code par SMS',
  otpToEmail: 'Envoyer le code par email',
  updateContent:
    'Vous pouvez modifier votre numéro de mobile en vérifiant le numéro de téléphone ou l’adresse email actuellement associés\n(veuillez en choisir un).',
  receiveOtp: 'Get Code',
  receiveAgain: 'Renvoyer',
}

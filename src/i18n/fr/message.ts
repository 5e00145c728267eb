/**
 * French texts for the chat: its lists, QR code contacts, invitations and failures. An invitation
 * has a text for each side: `pendingApprovalMessage` is for the person invited,
 * `pendingOtherApprovalMessage` for the one who waits. Both name the other party through
 * `{{username}}`, the second placeholder form that `lookUp` fills alongside `%{name}`; a username
 * of Léa gives "Léa vous a invité à discuter". `contactRejectedMessage` covers a refusal by either
 * side, so it doesn't say who refused.
 */
export default {
  chats: 'Discussions',
  all: 'Toutes',
  unread: 'Non lues',
  searchPlaceholder: 'Rechercher',
  newContact: 'Discuter',
  myQRcode: 'Mon code QR',
  scanQRCode: 'Scanner un code QR',
  enterYourMessage: 'Saisissez votre message...',
  name: 'Nom d’utilisateur',
  startChat: 'Démarrer la discussion',
  attachment: 'Pièce jointe',
  pendingApprovalMessage:
    '{{username}} vous a invité à discuter. Veuillez accepter l’invitation pour commencer à échanger.',
  pendingOtherApprovalMessage:
    'Vous avez envoyé une invitation à discuter à {{username}}. Veuillez attendre son acceptation.',
  contactRejectedMessage:
    'Vous ne pouvez pas envoyer de messages, car vous ou votre interlocuteur avez refusé l’invitation.',
  enterTargetName:
    'Votre interlocuteur n’a pas de nom d’utilisateur officiel, veuillez saisir son nom d’utilisateur pour ajouter la conversation.',
  status: {
    online: 'En ligne',
    offline: 'Hors ligne',
  },
  action: {
    openGallery: 'Ouvrir la galerie',
  },
  success: {
    addContact: 'Discussion ajoutée',
  },
  error: {
    requireLogin: 'Veuillez vous connecter pour utiliser la messagerie',
    noCamera: 'Aucun appareil photo détecté',
    noCameraPermission: 'L’accès à l’appareil photo n’est pas autorisé',
    invalidQRCode: 'Code QR non valide',
    noQRCode: 'Aucun code QR trouvé dans l’image',
    addContact: 'L’ajout de la discussion a échoué',
    approveContact: 'L’acceptation de l’invitation a échoué',
    rejectContact: 'Le refus de l’invitation a échoué',
    sendMessage: 'L’envoi du message a échoué',
    connectionError: 'Erreur de connexion, veuillez réessayer plus tard',
  },
}

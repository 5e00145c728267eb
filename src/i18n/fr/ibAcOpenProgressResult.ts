/**
 * French labels for application results; `statuses` is keyed by numeric code, and 5 has no text.
 */
export default {
  applyDate: 'Date de la demande',
  ibAc: 'Compte IB',
  status: 'Statut',
  remark: 'Remarque',
  statuses: {
    0: 'À envoyer',
    1: 'Envoyée',
    2: 'Approuvée',
    3: 'Refusée',
    4: 'Vérifiée',
    6: 'Documents requis',
  },
}

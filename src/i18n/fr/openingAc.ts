/**
 * French action bar title, nested one level below the namespace.
 */
export default {
  actionBarTitle: {
    createAcNotice: 'Guide d’ouverture de compte',
  },
}

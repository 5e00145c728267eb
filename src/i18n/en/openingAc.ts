/**
 * Heads the account opening guidelines, nested under `actionBarTitle`.
 */
export default {
  actionBarTitle: {
    createAcNotice: 'Account Opening Application Guidelines',
  },
}

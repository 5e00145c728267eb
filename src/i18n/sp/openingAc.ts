export default {
  actionBarTitle: {
    createAcNotice: 'Guía para la apertura de cuenta',
  },
}

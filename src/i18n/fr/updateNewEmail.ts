export default {
  title: 'Associer une nouvelle adresse e-mail',
}

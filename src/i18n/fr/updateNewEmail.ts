export default {
  title: 'Associer un nouvel e-mail',
}

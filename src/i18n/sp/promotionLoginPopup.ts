export default {
  hint: 'Inicie sesión para seguir viendo las promociones.',
}

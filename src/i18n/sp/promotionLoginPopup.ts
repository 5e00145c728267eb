export default {
  hint: 'Inicie sesión para seguir viendo los eventos.',
}

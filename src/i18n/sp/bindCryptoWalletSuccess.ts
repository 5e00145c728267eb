export default {
  title: 'Vinculada',
  content: 'Billetera vinculada correctamente',
}

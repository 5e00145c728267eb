export default {
  camera: 'Cámara',
  library: 'Galería de imágenes',
}

/**
 * French names of the two image sources, camera and photo library.
 */
export default {
  camera: 'Appareil photo',
  library: 'Photothèque',
}

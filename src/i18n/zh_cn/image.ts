/**
 * Simplified Chinese names for the two image sources, camera and album.
 */
export default {
  camera: '相机',
  library: '相册',
}

/**
 * Traditional Chinese names for the two image sources, camera and album.
 */
export default {
  camera: '相機',
  library: '相簿',
}

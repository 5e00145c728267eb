/**
 * Japanese names of the two image sources, camera and photo library.
 */
export default {
  camera: 'カメラ',
  library: 'フォトライブラリ',
}

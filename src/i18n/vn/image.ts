/**
 * Names the two image sources, camera and library, in Vietnamese.
 */
export default {
  camera: 'Máy ảnh',
  library: 'Thư viện ảnh',
}

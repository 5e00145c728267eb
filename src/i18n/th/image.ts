/**
 * Names the two image sources, camera and library, in Thai.
 */
export default {
  camera: 'กล้อง',
  library: 'คลังรูปภาพ',
}

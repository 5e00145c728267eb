/**
 * Names the two sources of a picture: camera and library.
 */
export default {
  camera: 'Camera',
  library: 'Image Library',
}

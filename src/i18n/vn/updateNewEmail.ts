export default {
  title: 'Liên kết địa chỉ email mới',
}

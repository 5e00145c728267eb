/**
 * Vietnamese title for changing the address that receives mail.
 */
export default {
  title: 'Đổi địa chỉ nhận thư',
}

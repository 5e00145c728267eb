/**
 * Simplified Chinese texts for changing an email, with its input errors.
 */
export default {
  title: '修改邮箱',
  newEmail: '请输入新邮箱',
  acExist: '该账户已绑定，请输入其他邮箱',
  bindSuccess: '绑定成功',
  incorrectEmail: '邮箱格式不正确',
}

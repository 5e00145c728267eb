export default {
  title: '新しいメールアドレスの登録',
}

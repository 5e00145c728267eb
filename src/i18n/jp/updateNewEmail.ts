export default {
  title: '新しいメールの登録',
}

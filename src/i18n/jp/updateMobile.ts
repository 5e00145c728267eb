export default {
  title: '携帯電話番号の変更',
}

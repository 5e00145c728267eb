export default {
  hint: '取引するにはログインしてください。',
}

export default {
  hint: 'キャンペーンの続きを見るには、先にログインしてください。',
}

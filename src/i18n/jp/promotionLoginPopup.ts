export default {
  hint: 'イベントの続きを見るには、先にログインしてください。',
}

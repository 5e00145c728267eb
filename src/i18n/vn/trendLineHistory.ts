/**
 * Vietnamese title for the history of trend lines.
 */
export default {
  title: 'Lịch sử đường xu hướng',
}

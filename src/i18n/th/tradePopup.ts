/**
 * Asks a Thai-speaking user to log in before trading.
 */
export default {
  hint: 'กรุณาเข้าสู่ระบบเพื่อเทรด',
}

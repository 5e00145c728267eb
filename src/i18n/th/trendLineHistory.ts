/**
 * Holds the Thai title of the trend line history.
 */
export default {
  title: 'ประวัติเส้นแนวโน้ม',
}

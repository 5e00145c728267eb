export default {
  title: 'กฎการเทรด',
  subtitle: 'ประเภทผลิตภัณฑ์',
  detail: 'รายละเอียด',
  ratio: 'อัตราเลเวอเรจ',
}

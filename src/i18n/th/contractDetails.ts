/**
 * Labels the trading rules in Thai, by product type and leverage.
 */
export default {
  title: 'กฎการเทรด',
  subtitle: 'ประเภทสินค้า',
  detail: 'รายละเอียด',
  ratio: 'อัตราเลเวอเรจ',
}

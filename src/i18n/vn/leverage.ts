/**
 * Covers a leverage change in Vietnamese: the choices, the approval notice and the risk warning.
 * The choice keys start with a digit and so need quotes. %{leverage} takes the bare number, since
 * the text adds the x itself: 200 reads as 200x. The warning pieces end in blank lines so that
 * they can follow one another, except the last.
 */
export default {
  title: 'Tỷ lệ đòn bẩy',
  updateLeverage: {
    title: 'Tôi đồng ý điều chỉnh tỷ lệ đòn bẩy của tài khoản giao dịch thành:',
    '100unit': '100x',
    '200unit': '200x',
    '500unit': '500x',
    '1000unit': '1000x',
  },
  updateLeverageReminder:
    'Yêu cầu đổi đòn bẩy thành %{leverage}x cần được phê duyệt. Sau khi bạn gửi yêu cầu, bộ phận hỗ trợ khách hàng sẽ theo dõi và xử lý trong thời gian sớm nhất.',
  reminder: 'Cảnh báo rủi ro: \n\n',
  reminderContent1:
    'Khi tăng tỷ lệ đòn bẩy, bạn có thể giao dịch nhiều hợp đồng hơn với ít vốn hơn, vì vậy kết quả giao dịch biến động mạnh hơn và cả lãi lẫn lỗ đều có thể tăng.\n\n',
  reminderContent2:
    'Khi giảm tỷ lệ đòn bẩy, mức ký quỹ cần cho các vị thế sẽ tăng và vị thế có thể bị buộc đóng nếu không đủ ký quỹ. Bạn chỉ nên giảm tỷ lệ đòn bẩy khi không có hợp đồng nào đang mở.\n\n',
  reminderContent3:
    'Với tỷ lệ đòn bẩy 500x, mức ký quỹ buộc đóng vị thế là 50% ký quỹ mở vị thế, áp dụng cho cả ngày thường, cuối tuần và ngày lễ. Khi đó, tài khoản có ít khả năng chịu được biến động giá ngắn hạn hơn.',
  isUnderstand: 'Tôi đã hiểu các cảnh báo rủi ro trên',
}

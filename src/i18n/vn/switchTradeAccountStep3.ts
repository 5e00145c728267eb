export default {
  approved: 'Yêu cầu của bạn đã được tiếp nhận.',
  hint: 'Yêu cầu sẽ được xét duyệt trong vòng 1-2 ngày làm việc.',
}

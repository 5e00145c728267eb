/**
 * Gives the Vietnamese texts that confirm a received application and its 1-2 working day review.
 */
export default {
  approved: 'Yêu cầu của bạn đã được tiếp nhận.',
  hint: 'Chúng tôi sẽ xem xét yêu cầu trong vòng 1-2 ngày làm việc.',
}

/**
 * Confirms that a bank card application was submitted and awaits review.
 */
export default {
  title: 'Submission Successful',
  content: 'Bank card binding application submitted',
  remark: 'Your bank card binding application has been submitted. We will review it as soon as possible.',
}

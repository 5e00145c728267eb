/**
 * Words the form that asks why an account is closed, and its confirmation. The 30-day periods
 * stand in both `hintText` and `description`, so change them together.
 */
export default {
  title: 'Reason for Account Closure：',
  textInputPlaceholder: 'Please provide the reason for closing the account',
  hintText:
    'Your request will be processed within 30 business days. To withdraw it, please contact customer service within 30 days.',
  applyDeleteAcBtn: 'Submit',
  submitSuccess: 'Submission Successful',
  description:
    'Your request will be processed within 30 business days. After that, your current account can no longer be used.',
  iUnderStand: 'I understand.',
}

/**
 * Names the order modes again under its own keys, so rename them in `systemSetting` too.
 */
export default {
  title: 'Order Mode Settings',
  doubleClick: 'Double-Tap quick deal',
  singleClick: '1-Tap quick deal',
  twoStep: 'Two-step order',
  tncHint: 'I have understood how the order modes work and accept these terms and conditions.',
  tncClick: 'Terms and Agreements',
}

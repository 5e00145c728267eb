/**
 * Labels the app's settings for prices, orders, appearance and cache. Each order mode pairs a name
 * with a `Content` text that explains it: the double-tap and 1-tap modes place the order at once,
 * the two-step mode goes through the order page. These texts tell users what a tap commits them
 * to, so keep them in step with the behaviour.
 */
export default {
  title: 'Settings',
  title1: 'Price Display',
  title2: 'Order Mode',
  title3: 'Appearance Settings',
  lightAdjustment: 'Screen Always On',
  cleanAll: 'Clear Cache',
  greenRaise: 'Green for Up, Red for Down',
  redRaise: 'Red for Up, Green for Down',
  permission: 'Are you sure you want to clear the cache?',
  confirmClean: 'Clear',
  tips: 'Notifications',
  doubleClick: 'Double-Tap quick deal',
  doubleClickContent:
    'Double-Tap the "Sell" or "Buy" button at the bottom of the chart page, and the order will be processed immediately.',
  oneClick: '1-Tap quick deal',
  oneClickContent:
    '1-Tap the "Sell" or "Buy" button at the bottom of the chart page, and the order will be processed immediately.',
  twoStepClick: 'Two-Step Order',
  twoStepClickContent:
    'Click the "Sell" or "Buy" button at the bottom of the chart page, then proceed to the order page to complete the transaction.',
  tAndCContent: 'I have understood how the order modes work and agree to these terms.',
  tAndCLink: 'Terms and Conditions',
  language: 'Language',
  versionNo: 'Version Number',
  lightMode: 'Light Mode',
  darkMode: 'Dark Mode',
  followSystem: 'Follow System',
}

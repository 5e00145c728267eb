/**
 * Gathers the English messages for network, password, login and update alerts. A forced and a
 * recommended update have separate title, description and button keys, so the two can be worded
 * apart. The password rule in `pwNotAvailable` is plain text: changing it here changes what users
 * read, not what is accepted.
 */
export default {
  timeout: 'Network timeout, please try again.',
  unexpectedError: 'System Error occur',
  unexpectedError2: 'System Error occur, please contact customer support',
  internetUnstable: 'Network unstable',
  pwNotSame: 'The two passwords entered do not match',
  pwNotAvailable: "Password must include uppercase, lowercase, number and the length can't be less than 6",
  pwIsEarlierOne: 'Your password is already the one that you entered before. Please enter that one.',
  forceUpdateTitle: 'Important Update',
  forceUpdateDesc:
    'The system has released a significant update version. Please update to the latest version to ensure proper functionality.',
  forceUpdateBtn: 'Update Now',
  recommendUpdateTitle: 'Notification',
  recommendUpdateDesc: 'New version discovered',
  recommendUpdateBtn: 'Update',
  loginLiveAcAlready: 'Live account already login',
  accountException: 'Account issue. Please contact Customer Support.',
  domainExpcetion: 'Connection issue detected, please contact customer support',
}

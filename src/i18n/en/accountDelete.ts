/**
 * Words the closing of an account: the conditions to meet first, their state and the refusal. Each
 * rule nests a title and content, so its keys flatten to `cancelRules.rule1.title` and the like in
 * the dictionary test, where renaming or moving one counts as a difference.
 */
export default {
  title: 'Close Account',
  cancelRules: {
    title:
      'Deleting your account will also remove all linked trading accounts. Before proceeding, please complete the following:',
    rule1: {
      title: 'Close All Orders',
      content: 'Go to the Positions page in ALL linked accounts and close all open positions and pending orders.',
    },
    rule2: {
      title: 'Withdraw All Funds',
      content: 'Go to My > Withdraw and withdraw all funds from ALL linked accounts.',
    },
  },
  confirm: 'Confirm',
  incompatibleBtn: 'Unable to close account',
  reviewing: 'Under review',
  compatible: 'Met',
  incompatible: 'Not Met',
  reminder:
    'Your account currently has a balance that is not zero/has open positions. Please complete the settlement process first if you wish to close the account.',
  contactCs: 'For assistance closing your IB account, please contact customer service',
}

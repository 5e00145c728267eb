/**
 * Words the account switch; with `ccy` as USD, `balance` reads "Balance (USD)".
 */
export default {
  currentAccount: 'Currently Logged In',
  chooseAccount: 'Select Account to Switch',
  balance: 'Balance (%{ccy})',
  createNewAccount: 'Add New Account',
  reviewing: 'You currently have an account application under review.',
}

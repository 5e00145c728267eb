/**
 * Words the application for a further account and the disclaimer that goes with it. The two thanks
 * texts lead in; after them each heading, such as `disclaimer1`, pairs with a body under the same
 * name plus `Desc`. The numbers "1." to "5." are typed into the headings, so inserting or moving a
 * statement means renumbering both the keys and the texts. The last keys label the new account's
 * settings.
 */
export default {
  title: 'Add New Account',
  hint: 'This operation will apply to creating an account',
  disclaimerTitle: 'Disclaimer',
  disclaimerThanks1: 'Thank you for using the one-click service of Korvel to open a further account in the same name.',
  disclaimerThanks2:
    'Before completing the relevant process of account opening, we would like to clarify the following:',
  disclaimer1: '1. Account Information：',
  disclaimer1Desc:
    'The new account copies the settings of the trading account selected below, including its base currency, commission and introducer. We may ask you for further information.',
  disclaimer2: '2. Risk Statement：',
  disclaimer2Desc:
    'You must keep your account password secret. You bear the risk of any loss that results from disclosing it.',
  disclaimer3: '3. Asset Declaration：',
  disclaimer3Desc: 'You declare that the information you provide about your assets is true and accurate.',
  disclaimer4: '4. Non-U.S. Citizen and Taxpayer Statement：',
  disclaimer4Desc: 'You declare that you are neither a U.S. citizen nor a U.S. taxpayer.',
  disclaimer5: '5. Personal Information Use Statement：',
  disclaimer5Desc:
    'You agree that Korvel may report your personal information to the competent authorities in order to meet its reporting duties.',
  tradeAccount: 'Trading Account',
  platform: 'Platform',
  accountCurrency: 'Currency',
  accountLeverage: 'Leverage',
  confirm: 'Confirm',
}

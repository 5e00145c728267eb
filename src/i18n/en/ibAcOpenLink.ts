/**
 * Words the IB opening link and the saving of its configuration.
 */
export default {
  title: 'IB account opening link',
  std: 'standard',
  copyRebate: 'Copy rebate',
  save: 'Save configuration',
  name: 'name',
  plzInputName: 'Please enter the saved configuration name',
}

/**
 * Labels personal details, whether they are verified, and their modification.
 */
export default {
  name: 'Name',
  mobile: 'Mobile Number',
  email: 'Email',
  address: 'Home Address',
  verified: 'Verified',
  update: 'Modify',
}

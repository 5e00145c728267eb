/**
 * Labels the introducer tree: its search, expanding and collapsing, and the details of an
 * introducer.
 */
export default {
  title: 'Introducer tree diagram',
  search: 'Search account/name',
  expand: 'Expand all',
  contract: 'Collapse all',
  ibAc: 'Introducer account',
  ibName: 'username',
  email: 'e-mail',
  mobile: 'Telephone',
  address: 'residential address',
  fullStructureView: 'Full Structure View',
}

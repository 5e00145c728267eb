/**
 * Labels the progress of customers' account openings; `endDate` joins two dates.
 */
export default {
  title: 'Customer account opening progress',
  name: 'Customer name',
  email: 'Customer email',
  mobile: 'Customer phone number',
  endDate: 'to',
  status: 'state',
}

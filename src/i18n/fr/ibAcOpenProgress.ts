/**
 * French labels for tracking IB account openings, with `startDate` and `endDate` framing a range.
 */
export default {
  title: 'Suivi des ouvertures IB',
  name: 'Nom de l’IB',
  email: 'Email de l’IB',
  mobile: 'Téléphone de l’IB',
  startDate: 'Date',
  endDate: 'au',
}

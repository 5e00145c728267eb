/**
 * French labels for tracking client account openings; `endDate` is just the "to" between dates.
 */
export default {
  title: 'Suivi des ouvertures clients',
  name: 'Nom du client',
  email: 'Email du client',
  mobile: 'Téléphone du client',
  endDate: 'au',
  status: 'Statut',
}

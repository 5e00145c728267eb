/**
 * Labels the progress of IB account openings, searched between two dates.
 */
export default {
  title: 'IB account opening progress',
  name: "Introducer's name",
  email: "Introducer's email",
  mobile: "Introducer's phone number",
  startDate: 'date',
  endDate: 'to',
}

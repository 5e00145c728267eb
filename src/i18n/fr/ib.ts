export default 'Apporteur'

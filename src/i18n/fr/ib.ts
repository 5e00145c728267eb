export default 'apporteur'

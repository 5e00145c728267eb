export default 'Introductor'

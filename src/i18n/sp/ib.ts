export default 'presentador'

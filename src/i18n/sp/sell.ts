export default 'Vender'

export default 'Comprar'

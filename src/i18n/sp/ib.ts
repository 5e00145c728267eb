export default 'IB'

export default 'Demo'

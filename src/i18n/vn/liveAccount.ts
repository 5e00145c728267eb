export default 'Thật'

export default 'Real'

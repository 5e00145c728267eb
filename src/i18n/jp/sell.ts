export default '売り'

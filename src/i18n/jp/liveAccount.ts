export default 'リアル'

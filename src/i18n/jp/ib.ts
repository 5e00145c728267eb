export default '紹介者'

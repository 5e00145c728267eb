export default 'người giới thiệu'

/**
 * Traditional Chinese word marking a demo account, as a bare string.
 */
export default '模擬'

export { initCurrentSelectedIbAccount, retryIbTree } from './ibHome'
export { initAccountInformation } from './load'
export { loadedOverview, loggedInClient, tokenForPage, tokenToHandOn } from './loggedInClient'
export { beginLogin } from './logOut'
export { fetchPortalToken, retryPortalToken } from './portalToken'
export {
  readOverview,
  refreshAccounts,
  refreshClient,
  refreshOverview,
  refreshStage,
  withFreshOverview,
} from './refresh'
export { useApplicationNotice } from './review'
export { selectAccount, updateSelectedAccountCode } from './selection'

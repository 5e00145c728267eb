/*
 * Gives each imported record of operations a function with a hook's name, so that components can
 * get at it in the usual way. No React hook is called in here, and nothing is created or fetched
 * by importing a record through its function. Apart from `useSetting`, a call hands back the
 * imported object itself, the same one at each render.
 */
import { accountCloseApplicationApi } from './useAccountCloseApplication'
import { accountRegisterApi } from './useAccountRegister'
import { aeApi } from './useAe'
import { bankApplicationApi } from './useBankApplication'
import { basicAcApplicationApi } from './useBasicAcApplication'
import { clientApi } from './useClient'
import { commissionApi } from './useCommission'
import { companyApi } from './useCompany'
import { contents } from './useContents'
import { copyTrade } from './useCopyTrade'
import { cryptoWalletApplicationApi } from './useCryptoWalletApplication'
import { ibPreferenceApi } from './useIbPreference'
import { leverageApplicationApi } from './useLeverageApplication'
import { loginApi } from './useLogin'
import { memberSettingApi } from './useMemberSetting'
import { messageApi } from './useMessage'
import { metaDataApi } from './useMetaData'
import { otpApi } from './useOtp'
import { registerTokenApi } from './useRegisterToken'
import { reportApi } from './useReport'
import { verifyCopyTradeAccount } from './useSetting'
import { symbolOpenTimeApi } from './useSymbolOpenTime'
import { systemServiceApi } from './useSystemService'
import { termConfigApi } from './useTermConfig'
import { tokenApi } from './useToken'
import { tradingAcApi } from './useTradingAc'
import { tradingAccountApi } from './useTradingAccount'
import { tradingPlatformApi } from './useTradingPlatform'
import { userApi } from './useUser'

// The records of operations as hooks. They hold no state: code of the app imports the record itself.
export const useAccountCloseApplication = () => accountCloseApplicationApi
/**
 * The record is looked up when the function is called, not when this module loads. Because the
 * reference doesn't change between renders, it can stand in a dependency list without setting off
 * an effect again.
 */
export const useAccountRegister = () => accountRegisterApi
export const useAe = () => aeApi
export const useBankApplication = () => bankApplicationApi
export const useBasicAcApplication = () => basicAcApplicationApi
export const useClient = () => clientApi
export const useCommission = () => commissionApi
export const useCompany = () => companyApi
export const useContents = () => contents
export const useCopyTrade = () => copyTrade
export const useCryptoWalletApplication = () => cryptoWalletApplicationApi
export const useIbPreference = () => ibPreferenceApi
export const useLeverageApplication = () => leverageApplicationApi
export const useLogin = () => loginApi
export const useMemberSetting = () => memberSettingApi
export const useMessage = () => messageApi
export const useMetaData = () => metaDataApi
export const useOtp = () => otpApi
export const useRegisterToken = () => registerTokenApi
export const useReport = () => reportApi
/**
 * The one that builds its result: the object is new at each call, while the function in it stays
 * the same. Take `verifyCopyTradeAccount` out of it before naming it in a dependency list, or the
 * effect runs after each render.
 */
export const useSetting = () => ({ verifyCopyTradeAccount })
export const useSymbolOpenTime = () => symbolOpenTimeApi
export const useSystemService = () => systemServiceApi
export const useTermConfig = () => termConfigApi
export const useToken = () => tokenApi
export const useTradingAc = () => tradingAcApi
export const useTradingAccount = () => tradingAccountApi
export const useTradingPlatform = () => tradingPlatformApi
export const useUser = () => userApi

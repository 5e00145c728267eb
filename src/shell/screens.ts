/*
 * Ties the names of routes and pop-ups to functions that fetch their component, so that a module
 * is asked for when its loader is called. `lazy.tsx` looks a route up in `screens`, runs the
 * loader, after the shared script for all but the first tab, and remembers the result under the
 * function itself. `satisfies Loaders` checks each key against `ScreenName` and each component
 * against the props of its route, yet keeps the exact keys for `keyof typeof screens`. Nothing is
 * cached or caught here: a failed fetch rejects, and the caller shows it and asks again.
 */
import type { ComponentType } from 'react'
import type * as Home from '@/content/homePage/HomePage'
import type { ScreenName, ScreenProps } from '@/core/routes'

// Where each screen is: its module loads when the screen is first opened.
type Loaders = { [Name in ScreenName]?: () => Promise<ComponentType<ScreenProps<Name>>> }

/** The screens of the root stack, besides the tabs, in the order of registration. */
export const stackScreens = {
  // A logged-out client who follows an invitation lands here, with REGISTER_MOBILE_OR_EMAIL as the
  // nested `screen` parameter. That name has no loader in these maps, so it can't be opened as a
  // root screen through them.
  AUTH: () => import('@/identity/authStack/AuthStack').then(m => m.AuthStack),
  // The path stays a literal in each loader, because the bundler has to see it to split the module
  // off. A loop that builds paths from the names would leave it nothing to find.
  TRADE_DETAIL: () => import('@/trading/tradeDetail/TradeDetail').then(m => m.TradeDetail),
  // The same component as TRADE_DETAIL under a second route. The two loaders are different
  // functions, so `lazy.tsx` remembers them apart, although the module itself is evaluated once.
  TRADE_DETAIL_LANDSCAPE: () => import('@/trading/tradeDetail/TradeDetail').then(m => m.TradeDetail),
  PLACE_ORDER: () => import('@/trading/placeOrder/PlaceOrder').then(m => m.PlaceOrder),
  SYMBOL_SEARCH: () => import('@/trading/symbolSearch/SymbolSearch').then(m => m.SymbolSearch),
  CHART_SETTINGS: () => import('@/chart/chartSettings/ChartSettings').then(m => m.ChartSettings),
  INDICATOR_LIST: () => import('@/chart/indicatorList/IndicatorList').then(m => m.IndicatorList),
  TREND_LINE_HISTORY: () => import('@/chart/trendLineHistory/TrendLineHistory').then(m => m.TrendLineHistory),
  ADD_INDICATOR: () => import('@/chart/addIndicator/AddIndicator').then(m => m.AddIndicator),
  ACCOUNT_DELETE: () => import('@/identity/accountDelete/AccountDelete').then(m => m.AccountDelete),
  // The `.then` picks a named export, as a loader has to give the component and not the module
  // around it. An export that is renamed without this line fails to compile.
  ACCOUNT_DELETE_REASON: () =>
    import('@/identity/accountDeleteReason/AccountDeleteReason').then(m => m.AccountDeleteReason),
  NOTI_CENTER: () => import('@/content/notificationCenter/NotificationCenter').then(m => m.NotificationCenter),
  NOTI_SETTINGS: () => import('@/content/notificationSettings/NotificationSettings').then(m => m.NotificationSettings),
  NOTI_LISTING: () => import('@/content/notificationListing/NotificationListing').then(m => m.NotificationListing),
  UPDATE_LEVERAGE: () => import('@/identity/updateLeverage/UpdateLeverage').then(m => m.UpdateLeverage),
  UPDATE_PASSWORD: () => import('@/identity/updatePassword/UpdatePassword').then(m => m.UpdatePassword),
  UPDATE_PASSWORD_SUCCESS: () =>
    import('@/identity/updatePasswordSuccess/UpdatePasswordSuccess').then(m => m.UpdatePasswordSuccess),
  UPDATE_CONTACT_ADDRESS: () =>
    import('@/identity/updateContactAddress/UpdateContactAddress').then(m => m.UpdateContactAddress),
  PERSONAL_PROFILE: () => import('@/identity/personalProfile/PersonalProfile').then(m => m.PersonalProfile),
  PERSONAL_INFO: () => import('@/identity/personalInformation/PersonalInformation').then(m => m.PersonalInformation),
  VERIFY_BY_EMAIL_MOBILE: () =>
    import('@/identity/verifyByEmailOrMobile/VerifyByEmailOrMobile').then(m => m.VerifyByEmailOrMobile),
  UPDATE_OTP_PAGE: () => import('@/identity/updateOtpPage/UpdateOtpPage').then(m => m.UpdateOtpPage),
  // One module serves this route and the next, with an export for each. Whichever opens first
  // brings the code of both, and swapping the two exports would show the wrong form if their props
  // are alike.
  UPDATE_NEW_MOBILE: () => import('@/identity/updateContact/UpdateContact').then(m => m.UpdateMobile),
  UPDATE_NEW_EMAIL: () => import('@/identity/updateContact/UpdateContact').then(m => m.UpdateEmail),
  ASSET_DETAILS: () => import('@/trading/assetDetails/AssetDetails').then(m => m.AssetDetails),
  OPEN_POSITION_DETAIL: () => import('@/trading/openPositionDetail/OpenPositionDetail').then(m => m.OpenPositionDetail),
  BANK_INFO_LIST: () => import('@/profile/bankInfoList/BankInfoList').then(m => m.BankInfoList),
  BIND_CRYPTO_WALLET_REMIND: () =>
    import('@/profile/bindCryptoWalletRemind/BindCryptoWalletRemind').then(m => m.BindCryptoWalletRemind),
  BIND_CRYPTO_WALLET: () => import('@/profile/bindCryptoWallet/BindCryptoWallet').then(m => m.BindCryptoWallet),
  BIND_CRYPTO_WALLET_SUCCESS: () =>
    import('@/profile/bindCryptoWalletSuccess/BindCryptoWalletSuccess').then(m => m.BindCryptoWalletSuccess),
  BIND_CREDIT_CARD: () => import('@/profile/bindCreditCard/BindCreditCard').then(m => m.BindCreditCard),
  // The key says CARD where the folder says CreditCard. Callers know the key alone, so a module
  // can move or change its name with an edit to its path here.
  BIND_CARD_SUCCESS: () =>
    import('@/profile/bindCreditCardSuccess/BindCreditCardSuccess').then(m => m.BindCreditCardSuccess),
  WEBVIEW_PAGE: () => import('@/content/webViewPage/WebViewPage').then(m => m.WebViewPage),
  // An invitation takes a logged-in client here, without parameters and with `pop: true`, so that
  // a copy already on the stack is returned to instead of a second one being laid on top.
  REGISTER_MANUAL_VERIFY: () => import('@/onboarding/manualVerify/ManualVerify').then(m => m.ManualVerify),
  // The component is the detail of a pending order; an open position has OPEN_POSITION_DETAIL and
  // a past trade TRADE_HISTORY_DETAIL.
  ORDER_DETAIL: () => import('@/trading/pendingOrderDetail/PendingOrderDetail').then(m => m.PendingOrderDetail),
  SYSTEM_SETTING: () => import('@/profile/systemSetting/SystemSetting').then(m => m.SystemSetting),
  SETTING_APPEARANCE: () => import('@/profile/settingAppearance/SettingAppearance').then(m => m.SettingAppearance),
  SETTING_CHART_COLOR: () => import('@/profile/settingChartColor/SettingChartColor').then(m => m.SettingChartColor),
  SETTING_ORDER_STYLING: () =>
    import('@/profile/settingOrderStyling/SettingOrderStyling').then(m => m.SettingOrderStyling),
  // Comes from `trading`, while the setting it belongs to by name comes from `profile`. The
  // features don't follow the prefix of a key, so search by the key and read the path.
  SETTING_ORDER_STYLING_TNC: () =>
    import('@/trading/settingOrderStylingTnc/SettingOrderStylingTnc').then(m => m.SettingOrderStylingTnc),
  SETTING_LANGUAGE: () => import('@/profile/settingLanguage/SettingLanguage').then(m => m.SettingLanguage),
  NEWS_ANALYSIS_DETAIL: () => import('@/content/newsAnalysisDetail/NewsAnalysisDetail').then(m => m.NewsAnalysisDetail),
  NEWS_STRATEGY_DETAIL: () => import('@/content/newsStrategyDetail/NewsStrategyDetail').then(m => m.NewsStrategyDetail),
  CONTACT_US: () => import('@/profile/contactUs/ContactUs').then(m => m.ContactUs),
  // Key and component differ in this pair: the centre is `ContactList`, and the detail below is
  // `MessageList`. Don't match them by the word "list".
  MESSAGE_CENTER: () => import('@/content/contactList/ContactList').then(m => m.ContactList),
  MESSAGE_DETAIL: () => import('@/content/messageList/MessageList').then(m => m.MessageList),
  SURVEY_FORM: () => import('@/onboarding/surveyForm/SurveyForm').then(m => m.SurveyForm),
  OPEN_AC_INSTRUCTIONS: () =>
    import('@/onboarding/openingAccountInstructions/OpeningAccountInstructions').then(
      m => m.OpeningAccountInstructions,
    ),
  OPEN_AC_SUCCESS: () =>
    import('@/onboarding/openingAccountSuccess/OpeningAccountSuccess').then(m => m.OpeningAccountSuccess),
  EMAIL_OR_MOBILE_VERIFY: () =>
    import('@/onboarding/emailOrMobileVerify/EmailOrMobileVerify').then(m => m.EmailOrMobileVerify),
  COMPANY_INFO: () => import('@/content/companyInfo/CompanyInfo').then(m => m.CompanyInfo),
  CONTRACT_DETAILS: () => import('@/content/contractDetail/ContractDetail').then(m => m.ContractDetail),
  CONTRACT_DETAILS_LIST: () =>
    import('@/content/contractDetailList/ContractDetailList').then(m => m.ContractDetailList),
  // `TRDE` has to stay as it is spelled in `ScreenName`: `satisfies` refuses a key that the type
  // doesn't know. Each step is a module of its own, fetched when the client reaches it.
  SWITCH_TRDE_ACCOUNT_STEP1: () =>
    import('@/profile/switchTradeAccountStep1/SwitchTradeAccountStep1').then(m => m.SwitchTradeAccountStep1),
  SWITCH_TRDE_ACCOUNT_STEP2: () =>
    import('@/profile/switchTradeAccountStep2/SwitchTradeAccountStep2').then(m => m.SwitchTradeAccountStep2),
  SWITCH_TRDE_ACCOUNT_STEP3: () =>
    import('@/profile/switchTradeAccountStep3/SwitchTradeAccountStep3').then(m => m.SwitchTradeAccountStep3),
  TRADE_HISTORY_DETAIL: () => import('@/trading/tradeHistoryDetail/TradeHistoryDetail').then(m => m.TradeHistoryDetail),
  LOGIN_SELECT_COMPANY: () => import('@/identity/selectCompany/SelectCompany').then(m => m.SelectCompany),
  SIGNAL_PROVIDER_LISTING: () =>
    import('@/copytrade/follower/signalProviderListing/SignalProviderListing').then(m => m.SignalProviderListing),
  SIGNAL_PROVIDER_PROFIT_DETAIL: () =>
    import('@/copytrade/follower/signalProviderProfitDetail/SignalProviderProfitDetail').then(
      m => m.SignalProviderProfitDetail,
    ),
  COPY_TRADING_SETTING: () =>
    import('@/copytrade/follower/copyTradingSetting/CopyTradingSetting').then(m => m.CopyTradingSetting),
  // The setting, its confirmation and the success page are separate routes, and so separate
  // fetches. A connection lost between two of them shows as a failed load on the next screen,
  // which `LazyScreen` lets the client retry.
  COPY_TRADING_SETTING_CONFIRM: () =>
    import('@/copytrade/follower/copyTradingSettingConfirm/CopyTradingSettingConfirm').then(
      m => m.CopyTradingSettingConfirm,
    ),
  COPY_TRADING_SUCCESS: () =>
    import('@/copytrade/follower/copyTradingSettingSuccess/CopyTradingSettingSuccess').then(
      m => m.CopyTradingSettingSuccess,
    ),
  // The three EDIT_COPY_TRADE routes have a module each, unlike the pair for mobile and email,
  // which shares one.
  EDIT_COPY_TRADE_STRATEGY: () =>
    import('@/copytrade/follower/editCopyTradingStrategy/EditCopyTradingStrategy').then(m => m.EditCopyTradingStrategy),
  EDIT_COPY_TRADE_OPEN_VOLUME: () =>
    import('@/copytrade/follower/editCopyTradingOpeningVolume/EditCopyTradingOpeningVolume').then(
      m => m.EditCopyTradingOpeningVolume,
    ),
  EDIT_COPY_TRADE_RISK: () =>
    import('@/copytrade/follower/editCopyTradingRisk/EditCopyTradingRisk').then(m => m.EditCopyTradingRisk),
  COPY_TRADING_INFO: () => import('@/copytrade/follower/copyTradingInfo/CopyTradingInfo').then(m => m.CopyTradingInfo),
  COPY_TRADING_FEE_DETAIL: () =>
    import('@/copytrade/follower/copyTradingInfoFeeDetail/CopyTradingInfoFeeDetail').then(
      m => m.CopyTradingInfoFeeDetail,
    ),
  CANCEL_COPY_TRADE: () => import('@/copytrade/follower/cancelCopyTrade/CancelCopyTrade').then(m => m.CancelCopyTrade),
  BECOME_PROVIDER: () =>
    import('@/copytrade/provider/becomeProviderInfo/BecomeProviderInfo').then(m => m.BecomeProviderInfo),
  BECOME_PROVIDER_SETTING: () =>
    import('@/copytrade/provider/becomeProviderSetting/BecomeProviderSetting').then(m => m.BecomeProviderSetting),
  BECOME_PROVIDER_SETTING_CONFIRM: () =>
    import('@/copytrade/provider/becomeProviderSettingConfirm/BecomeProviderSettingConfirm').then(
      m => m.BecomeProviderSettingConfirm,
    ),
  BECOME_PROVIDER_SETTING_SUCCESS: () =>
    import('@/copytrade/provider/becomeProviderSettingSuccess/BecomeProviderSettingSuccess').then(
      m => m.BecomeProviderSettingSuccess,
    ),
  PROVIDER_METRICS_DETAIL: () =>
    import('@/copytrade/provider/providerMetricsDetail/ProviderMetricsDetail').then(m => m.ProviderMetricsDetail),
  // Loads `EditProvider`; the similar BECOME_PROVIDER_SETTING belongs to the steps of becoming a
  // provider.
  PROVIDER_TRADING_SETTING: () => import('@/copytrade/provider/editProvider/EditProvider').then(m => m.EditProvider),
  // The folder starts with `ib`, the file and the export with `IB`. Keep the case exact: a disk
  // that ignores case accepts a wrong path which another one refuses.
  IB_TREE_CHART: () => import('@/ib/ibTreeChart/IBTreeChart').then(m => m.IBTreeChart),
  IB_OPEN_LINK: () => import('@/ib/ibAccountOpenLink/IBAccountOpenLink').then(m => m.IBAccountOpenLink),
  IB_LINK_PROFILE_SELECT: () =>
    import('@/ib/ibAccountOpenLinkProfileSelect/IBAccountOpenLinkProfileSelect').then(
      m => m.IBAccountOpenLinkProfileSelect,
    ),
  IB_LINK_SUCCESS: () => import('@/ib/ibAcOpenLinkSuccess/IBAcOpenLinkSuccess').then(m => m.IBAcOpenLinkSuccess),
  CLIENT_OPEN_LINK: () => import('@/ib/clientAcOpenLink/ClientAcOpenLink').then(m => m.ClientAcOpenLink),
  CLIENT_LINK_SUCCESS: () =>
    import('@/ib/clientAcOpenLinkSuccess/ClientAcOpenLinkSuccess').then(m => m.ClientAcOpenLinkSuccess),
  IB_AC_OPEN_PROGRESS: () => import('@/ib/ibAcOpenProgress/IBAcOpenProgress').then(m => m.IBAcOpenProgress),
  IB_AC_OPEN_PROGRESS_RESULT: () =>
    import('@/ib/ibAcOpenProgressResult/IBAcOpenProgressResult').then(m => m.IBAcOpenProgressResult),
  CLIENT_AC_OPEN_PROGRESS: () =>
    import('@/ib/clientAcOpenProgress/ClientAcOpenProgress').then(m => m.ClientAcOpenProgress),
  CLIENT_AC_OPEN_PROGRESS_RESULT: () =>
    import('@/ib/clientAcOpenProgressResult/ClientAcOpenProgressResult').then(m => m.ClientAcOpenProgressResult),
  IB_TEAM_MGMT_PERF_DETAIL: () =>
    import('@/ibreports/ibTeamMgmtPerfDetail/IBTeamMgmtPerfDetail').then(m => m.IBTeamMgmtPerfDetail),
  // The key has MGMT and the path `Mgnt`, here and in CLIENT_MGMT_DETAIL, so a search for one
  // spelling misses the other.
  CLIENT_MGMT_SUMMARY_LIST: () =>
    import('@/ibreports/clientMgntSummaryList/ClientMgntSummaryList').then(m => m.ClientMgntSummaryList),
  CLIENT_MGMT_DETAIL: () => import('@/ibreports/clientMgntDetail/ClientMgntDetail').then(m => m.ClientMgntDetail),
  IB_REPORT_MONEY_IN_OUT_LIST: () =>
    import('@/ibreports/ibReportMoneyInOutList/IBReportMoneyInOutList').then(m => m.IBReportMoneyInOutList),
  IB_REPORT_OPEN_POS_LIST: () =>
    import('@/ibreports/ibReportOpenPositionList/IBReportOpenPositionList').then(m => m.IBReportOpenPositionList),
  // A route apart from IB_REPORT_OPEN_POS_LIST, whose name differs by one word; both fit the same
  // map, so a mix-up may well compile.
  IB_REPORT_OPEN_POS_SUMMARY_LIST: () =>
    import('@/ibreports/ibReportOpenPositionSummaryList/IBReportOpenPositionSummaryList').then(
      m => m.IBReportOpenPositionSummaryList,
    ),
  IB_REPORT_CLOSE_POS_LIST: () =>
    import('@/ibreports/ibReportClosePositionList/IBReportClosePositionList').then(m => m.IBReportClosePositionList),
  IB_REPORT_TRADE_HISTORY_LIST: () =>
    import('@/ibreports/ibReportTradeHistoryList/IBReportTradeHistoryList').then(m => m.IBReportTradeHistoryList),
} satisfies Loaders

/** The screens of the bottom tabs. */
export const tabScreens = {
  // Not by `import()`, so that the browser's start brings it along.
  HOME_BTM_TAB: async () => (require('@/content/homePage/HomePage') as typeof Home).HomePage,
  // From here on the tabs use `import()`, and `lazy.tsx` awaits the shared script before it calls
  // them. HOME_BTM_TAB is compared by identity there and skips that wait.
  TRADE_BTM_TAB: () => import('@/trading/tradePage/TradePage').then(m => m.TradePage),
  POSITION_BTM_TAB: () => import('@/trading/positionPage/PositionPage').then(m => m.PositionPage),
  // The one tab without the `_BTM_TAB` ending. Its place in this map, not its name, makes it a
  // tab: `LazyScreen` tests `name in tabScreens` to leave the header off the page for a failed
  // load.
  COPY_TRADING: () => import('@/copytrade/follower/copyTrading/CopyTrading').then(m => m.CopyTrading),
  PROFILE_BTM_TAB: () => import('@/profile/profilePage/ProfilePage').then(m => m.ProfilePage),
  IB_HOME_BTM_TAB: () => import('@/ib/ibHomePage/IBHomePage').then(m => m.IBHomePage),
} satisfies Loaders

/**
 * The spread copies the functions themselves, so `screens.HOME_BTM_TAB ===
 * tabScreens.HOME_BTM_TAB` holds, and a preloaded screen is found under the same key. Wrapping the
 * loaders here would break both. No name stands in both maps; if one did, the tab would win.
 */
export const screens = { ...stackScreens, ...tabScreens }

/**
 * Written out as the type of `popups`, where the screens use `satisfies`: openers see the props
 * stated here, and a pop-up that requires another one has to have it added first.
 */
type PopupLoaders = {
  BiometricsLoginPopup: () => Promise<ComponentType>
  BiometricsEnablePopup: () => Promise<ComponentType>
  /**
   * The flag is a prop because `LazyPopup` keeps the component mounted once it has loaded. Hiding
   * is a change of this value, not an unmount.
   */
  SwitchIBModePopUp: () => Promise<ComponentType<{ showSwitchIBModePopup: boolean; onDismiss: () => void }>>
  CampaignPopup: () => Promise<
    ComponentType<{
      showPopup: boolean
      /**
       * Hands over a setter that takes either value, whereas `onDismiss` above carries no value
       * and leaves the flag to the opener.
       */
      setShowPopup: (isShown: boolean) => void
      data?: Record<string, unknown>
    }>
  >
}

/** What the screens of several features open above them. */
export const popups: PopupLoaders = {
  // Takes no props, so the opener passes an empty `own` to `LazyPopup` and decides through
  // `isWanted` when the module is first fetched.
  BiometricsLoginPopup: () =>
    import('@/identity/biometricsLoginPopup/BiometricsLoginPopup').then(m => m.BiometricsLoginPopup),
  BiometricsEnablePopup: () =>
    import('@/identity/biometricsEnablePopup/BiometricsEnablePopup').then(m => m.BiometricsEnablePopup),
  SwitchIBModePopUp: () => import('@/profile/switchIBModePopUp/SwitchIBModePopUp').then(m => m.SwitchIBModePopUp),
  CampaignPopup: () => import('@/content/campaignPopup/CampaignPopup').then(m => m.CampaignPopup),
}

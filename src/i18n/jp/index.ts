import accountBrief from './accountBrief'
import accountDelete from './accountDelete'
import accountDeleteReason from './accountDeleteReason'
import alert from './alert'
import assetDetail from './assetDetail'
import bankInfo from './bankInfo'
import bindCardSuccess from './bindCardSuccess'
import bindCreditCard from './bindCreditCard'
import bindCryptoWallet from './bindCryptoWallet'
import bindCryptoWalletRemind from './bindCryptoWalletRemind'
import bindCryptoWalletSuccess from './bindCryptoWalletSuccess'
import biometricsLogin from './biometricsLogin'
import buy from './buy'
import chart from './chart'
import chartSetting from './chartSetting'
import clientAcOpenProgress from './clientAcOpenProgress'
import clientAcOpenProgressResult from './clientAcOpenProgressResult'
import clientOpenLink from './clientOpenLink'
import closePositionTab from './closePositionTab'
import common from './common'
import companyInfo from './companyInfo'
import confirmLogout from './confirmLogout'
import contactUs from './contactUs'
import contractDetails from './contractDetails'
import copyTrading from './copyTrading'
import crmCodeAlert from './crmCodeAlert'
import deleteOrderTab from './deleteOrderTab'
import demoAccount from './demoAccount'
import detailTab from './detailTab'
import forgotPassword from './forgotPassword'
import homePage from './homePage'
import ib from './ib'
import ibAcOpenLink from './ibAcOpenLink'
import ibAcOpenLinkSelectProfile from './ibAcOpenLinkSelectProfile'
import ibAcOpenProgress from './ibAcOpenProgress'
import ibAcOpenProgressResult from './ibAcOpenProgressResult'
import ibAndClientLinkShare from './ibAndClientLinkShare'
import ibClientMgntDetail from './ibClientMgntDetail'
import ibClientMgntSumList from './ibClientMgntSumList'
import ibCommon from './ibCommon'
import ibHome from './ibHome'
import ibReport from './ibReport'
import ibSearching from './ibSearching'
import ibTeamManagement from './ibTeamManagement'
import ibTreeChart from './ibTreeChart'
import image from './image'
import indicators from './indicators'
import leverage from './leverage'
import liveAccount from './liveAccount'
import login from './login'
import message from './message'
import newsCommentary from './newsCommentary'
import newsMain from './newsMain'
import notificationCenter from './notificationCenter'
import notificationSettings from './notificationSettings'
import openingAc from './openingAc'
import openingAcInstructions from './openingAcInstructions'
import openPosition from './openPosition'
import orderPlaceMethod from './orderPlaceMethod'
import otp from './otp'
import Promotion from './Promotion'
import passwordSetup from './passwordSetup'
import pendingOrder from './pendingOrder'
import personalInfo from './personalInfo'
import personalProfile from './personalProfile'
import placeOrder from './placeOrder'
import position from './position'
import profile from './profile'
import promotionLoginPopup from './promotionLoginPopup'
import register from './register'
import registerSuccess from './registerSuccess'
import resetPassword from './resetPassword'
import sell from './sell'
import success from './success'
import surveyForm from './surveyForm'
import switchTradeAccountStep1 from './switchTradeAccountStep1'
import switchTradeAccountStep2 from './switchTradeAccountStep2'
import switchTradeAccountStep3 from './switchTradeAccountStep3'
import systemSetting from './systemSetting'
import tabs from './tabs'
import tpslTab from './tpslTab'
import trade from './trade'
import tradeDetail from './tradeDetail'
import tradeMessage from './tradeMessage'
import tradeMode from './tradeMode'
import tradePopup from './tradePopup'
import trendLine from './trendLine'
import trendLineHistory from './trendLineHistory'
import updateContactAddress from './updateContactAddress'
import updateEmail from './updateEmail'
import updateMobile from './updateMobile'
import updateNewEmail from './updateNewEmail'
import updateNewMobile from './updateNewMobile'
import updateOrderTab from './updateOrderTab'
import updatePassword from './updatePassword'

// In catalogue order, the same in every language.
export default {
  common,
  alert,
  tabs,
  register,
  login,
  biometricsLogin,
  registerSuccess,
  otp,
  passwordSetup,
  forgotPassword,
  resetPassword,
  updatePassword,
  assetDetail,
  success,
  trade,
  chart,
  indicators,
  confirmLogout,
  profile,
  bankInfo,
  bindCryptoWalletRemind,
  bindCryptoWallet,
  bindCryptoWalletSuccess,
  bindCreditCard,
  bindCardSuccess,
  homePage,
  notificationCenter,
  notificationSettings,
  Promotion,
  systemSetting,
  newsMain,
  newsCommentary,
  sell,
  buy,
  liveAccount,
  demoAccount,
  ib,
  image,
  surveyForm,
  openingAc,
  openingAcInstructions,
  accountDelete,
  accountDeleteReason,
  leverage,
  updateContactAddress,
  personalProfile,
  personalInfo,
  updateMobile,
  updateNewMobile,
  updateEmail,
  updateNewEmail,
  position,
  contactUs,
  orderPlaceMethod,
  chartSetting,
  trendLine,
  trendLineHistory,
  tradePopup,
  promotionLoginPopup,
  tradeDetail,
  openPosition,
  pendingOrder,
  closePositionTab,
  deleteOrderTab,
  updateOrderTab,
  tpslTab,
  detailTab,
  placeOrder,
  tradeMessage,
  tradeMode,
  accountBrief,
  switchTradeAccountStep1,
  switchTradeAccountStep2,
  switchTradeAccountStep3,
  companyInfo,
  contractDetails,
  copyTrading,
  ibCommon,
  ibHome,
  ibTreeChart,
  ibAcOpenLink,
  ibAcOpenLinkSelectProfile,
  ibAndClientLinkShare,
  ibAcOpenProgress,
  ibAcOpenProgressResult,
  ibTeamManagement,
  ibSearching,
  ibClientMgntSumList,
  ibClientMgntDetail,
  clientOpenLink,
  clientAcOpenProgress,
  clientAcOpenProgressResult,
  ibReport,
  crmCodeAlert,
  message,
}

import common from './common'
import alert from './alert'
import tabs from './tabs'
import register from './register'
import login from './login'
import biometricsLogin from './biometricsLogin'
import registerSuccess from './registerSuccess'
import otp from './otp'
import passwordSetup from './passwordSetup'
import forgotPassword from './forgotPassword'
import resetPassword from './resetPassword'
import updatePassword from './updatePassword'
import assetDetail from './assetDetail'
import success from './success'
import trade from './trade'
import chart from './chart'
import indicators from './indicators'
import confirmLogout from './confirmLogout'
import profile from './profile'
import bankInfo from './bankInfo'
import bindCryptoWalletRemind from './bindCryptoWalletRemind'
import bindCryptoWallet from './bindCryptoWallet'
import bindCryptoWalletSuccess from './bindCryptoWalletSuccess'
import bindCreditCard from './bindCreditCard'
import bindCardSuccess from './bindCardSuccess'
import homePage from './homePage'
import notificationCenter from './notificationCenter'
import notificationSettings from './notificationSettings'
import Promotion from './Promotion'
import systemSetting from './systemSetting'
import newsMain from './newsMain'
import newsCommentary from './newsCommentary'
import sell from './sell'
import buy from './buy'
import liveAccount from './liveAccount'
import demoAccount from './demoAccount'
import ib from './ib'
import image from './image'
import surveyForm from './surveyForm'
import openingAc from './openingAc'
import openingAcInstructions from './openingAcInstructions'
import accountDelete from './accountDelete'
import accountDeleteReason from './accountDeleteReason'
import leverage from './leverage'
import updateContactAddress from './updateContactAddress'
import personalProfile from './personalProfile'
import personalInfo from './personalInfo'
import updateMobile from './updateMobile'
import updateNewMobile from './updateNewMobile'
import updateEmail from './updateEmail'
import updateNewEmail from './updateNewEmail'
import position from './position'
import contactUs from './contactUs'
import orderPlaceMethod from './orderPlaceMethod'
import chartSetting from './chartSetting'
import trendLine from './trendLine'
import trendLineHistory from './trendLineHistory'
import tradePopup from './tradePopup'
import promotionLoginPopup from './promotionLoginPopup'
import tradeDetail from './tradeDetail'
import openPosition from './openPosition'
import pendingOrder from './pendingOrder'
import closePositionTab from './closePositionTab'
import deleteOrderTab from './deleteOrderTab'
import updateOrderTab from './updateOrderTab'
import tpslTab from './tpslTab'
import detailTab from './detailTab'
import placeOrder from './placeOrder'
import tradeMessage from './tradeMessage'
import tradeMode from './tradeMode'
import accountBrief from './accountBrief'
import switchTradeAccountStep1 from './switchTradeAccountStep1'
import switchTradeAccountStep2 from './switchTradeAccountStep2'
import switchTradeAccountStep3 from './switchTradeAccountStep3'
import companyInfo from './companyInfo'
import contractDetails from './contractDetails'
import copyTrading from './copyTrading'
import ibCommon from './ibCommon'
import ibHome from './ibHome'
import ibTreeChart from './ibTreeChart'
import ibAcOpenLink from './ibAcOpenLink'
import ibAcOpenLinkSelectProfile from './ibAcOpenLinkSelectProfile'
import ibAndClientLinkShare from './ibAndClientLinkShare'
import ibAcOpenProgress from './ibAcOpenProgress'
import ibAcOpenProgressResult from './ibAcOpenProgressResult'
import ibTeamManagement from './ibTeamManagement'
import ibSearching from './ibSearching'
import ibClientMgntSumList from './ibClientMgntSumList'
import ibClientMgntDetail from './ibClientMgntDetail'
import clientOpenLink from './clientOpenLink'
import clientAcOpenProgress from './clientAcOpenProgress'
import clientAcOpenProgressResult from './clientAcOpenProgressResult'
import ibReport from './ibReport'
import crmCodeAlert from './crmCodeAlert'
import message from './message'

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

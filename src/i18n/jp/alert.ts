/**
 * Japanese texts for general alerts: network trouble, password errors, updates and account
 * problems. Forced and recommended updates have separate titles, descriptions and buttons, because
 * the first demands the new version and the second just announces it.
 */
export default {
  timeout: 'ネットワークがタイムアウトしました。もう一度お試しください。',
  unexpectedError: 'システムエラーが発生しました',
  unexpectedError2: 'システムエラーが発生しました。カスタマーサポートにお問い合わせください',
  internetUnstable: 'ネットワークが不安定です',
  pwNotSame: '入力された2つのパスワードが一致しません',
  pwNotAvailable: 'パスワードは大文字、小文字、数字を含む6文字以上で入力してください',
  pwIsEarlierOne: 'パスワードは先ほど入力されたものに設定済みです。そのパスワードを入力してください。',
  forceUpdateTitle: '重要なアップデート',
  forceUpdateDesc:
    'システムの重要なアップデートを公開しました。正常にご利用いただくため、最新バージョンに更新してください。',
  forceUpdateBtn: '今すぐ更新',
  recommendUpdateTitle: 'お知らせ',
  recommendUpdateDesc: '新しいバージョンがあります',
  recommendUpdateBtn: '更新',
  loginLiveAcAlready: 'すでにリアル口座でログインしています',
  accountException: '口座に問題があります。カスタマーサポートにお問い合わせください。',
  domainExpcetion: '接続の問題が検出されました。カスタマーサポートにお問い合わせください',
}

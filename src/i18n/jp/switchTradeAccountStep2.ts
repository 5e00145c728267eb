export default {
  title: '口座を追加',
  hint: '新しい口座の開設を申請します',
  disclaimerTitle: '免責事項',
  disclaimerThanks1: 'Korvelの同一名義口座のワンクリック開設サービスをご利用いただき、ありがとうございます。',
  disclaimerThanks2: '口座開設の手続きを完了する前に、次の点をご確認ください：',
  disclaimer1: '1. 口座情報について：',
  disclaimer1Desc:
    '新しい口座には、下で選択した取引口座の基本通貨、手数料、紹介者などの設定が引き継がれます。追加情報をお願いすることがあります。',
  disclaimer2: '2. リスクについて：',
  disclaimer2Desc:
    '口座のパスワードはお客様ご自身で厳重に管理してください。パスワードの漏えいによるリスクはお客様の負担となります。',
  disclaimer3: '3. 資産の申告について：',
  disclaimer3Desc: '申告した資産の情報が真実かつ正確であることを表明します。',
  disclaimer4: '4. 米国市民・米国納税者でないことの表明：',
  disclaimer4Desc: '米国市民でも米国納税者でもないことを表明します。',
  disclaimer5: '5. 個人情報の利用について：',
  disclaimer5Desc: 'Korvelが報告義務を果たすため、お客様の個人情報を管轄当局に報告することに同意します。',
  tradeAccount: '取引口座',
  platform: 'プラットフォーム',
  accountCurrency: '通貨',
  accountLeverage: 'レバレッジ',
  confirm: '確認',
}

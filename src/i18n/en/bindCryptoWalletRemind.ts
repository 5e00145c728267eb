/**
 * Spells out the terms shown before a USDT wallet is bound, cut into pieces that read in key order
 * from greeting to thanks. Line breaks belong to the pieces: `remind1` to `remind6` end in one,
 * while `remind7` ends in two and so leaves a blank line before `plzRead`. Dropping a break runs
 * two paragraphs together where the pieces are joined. The limit of two wallets also stands in
 * `max2` of `bankInfo`, so change both.
 */
export default {
  title: 'Binding Notes',
  toUser: 'Dear Customer,\n\n',
  remind: 'Kind Reminder\n\n',
  thanks:
    'Thank you for choosing our USDT deposit and withdrawal service. Before you bind a USDT wallet, please note the following terms:\n\n',
  remind1:
    'Purpose of registration: The wallet you register is used for your withdrawals. Once bound, it becomes a recognized withdrawal method for your account.\n',
  remind2:
    'Number and type of wallets: Each customer may register up to two USDT wallets, so please choose them with care. Only wallets of the TRC20 standard are accepted.\n',
  remind3:
    'Ownership: You may only register a wallet that belongs to you and that you hold lawfully. Wallets of other people are not accepted.\n',
  remind4:
    'Accuracy of information: You are responsible for the accuracy of the wallet information you provide. Please check the address carefully before you submit it.\n',
  remind5:
    'Security and compliance: You are responsible for keeping your wallet safe and for using it in line with the laws that apply to you.\n',
  remind6:
    'Changes: To change or remove a registered wallet, please follow our official process. Changes requested in any other way are not accepted.\n',
  remind7:
    'Disclaimer: We accept no liability for losses caused by wrong wallet information, by a breach of your wallet security or by unlawful use of the wallet.\n\n',
  plzRead:
    'Please read these terms carefully before you register your wallet. If you have any questions, please contact us.\n\n',
  thanksForUnderstand: 'Thank you for your understanding and support.',
}

/*
 * Shows the notice that an application is under review, looking its texts up at each call.
 */
import { translator } from '@/i18n'
import { warn } from '@/ui'

export const warnOfReview = () =>
  warn({
    title: translator.t('register.myProfileLiveAcReviewing'),
    description: translator.t('register.tradeAfterReview'),
    confirmBtnText: translator.t('common.confirm'),
  })

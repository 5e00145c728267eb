/** Notices are written in three languages; this ends the names of the fields that an interface language shows. */
export const noticeLanguageOf = (locale: string): 'Sc' | 'Tc' | 'En' =>
  locale === 'zh_cn' ? 'Sc' : locale === 'zh_tc' ? 'Tc' : 'En'

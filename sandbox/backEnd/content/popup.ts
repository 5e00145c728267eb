// The campaign pop-up over the tabs.
import { backEnd, must, route } from '../../router'
import { placard } from '../../world/pictures'
import { languageOf, type Words } from '../../world/words'
import { company, moment, shown } from './common'
import { offers } from './promotions'

/**
 * Answers which pop-up to show and then draws its picture. The content request picks an invitation
 * by log-in status and puts its id and language in the picture's address; the file route reads
 * both back from that address to find the offer. So the two ids must differ, and the file name
 * must keep its shape in both places.
 */
const invitations = {
  BEFORE_LOGIN: { id: 71, offer: offers[0] },
  AFTER_LOGIN: { id: 72, offer: offers[1] },
}
const terms: Words = { en: 'Terms and conditions apply.', tc: '須受條款及細則約束。', sc: '须遵守条款及细则。' }
backEnd('GET /app/app-api/content/popup', call => {
  company(call)
  const { region, loginStatus = '', locale } = call.query
  must(region !== undefined, 'the pop-up is asked for with a `region`, if only an empty one')
  must(loginStatus in invitations, `"${loginStatus}" is no log-in status`)
  const { id } = invitations[loginStatus as keyof typeof invitations]
  // The request is checked first, so a malformed one fails even while the pop-up is switched off.
  if (!shown.popup) return null
  return {
    id,
    updatedAt: new Date(moment(3)).toISOString(),
    image: `/app/app-api/files/popup/${id}_${languageOf(locale)}.svg`,
  }
})
route('GET /app/app-api/files/popup/:file', ({ params }) => {
  const [, id, language = ''] = /^(\d+)_(\w+)\.svg$/.exec(params.file ?? '') ?? []
  const offer = Object.values(invitations).find(one => String(one.id) === id)?.offer
  must(offer, `no picture ${params.file}`)
  const code = languageOf(language)
  return placard({ title: offer.title[code], line: offer.line[code], terms: terms[code], tone: offer.tone })
})

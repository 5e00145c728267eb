import { isValidPhoneNumber } from 'libphonenumber-js/mobile'

/** Whether a mobile number exists in the numbering plan of its area. */
export const validatePhoneNumber = (areaCode = '86', number = '') => isValidPhoneNumber(`+${areaCode}${number}`)

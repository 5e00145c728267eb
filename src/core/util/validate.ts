const word = '[^<>()\\[\\]\\\\.,;:\\s@"]+'
const mailbox = `(${word}(\\.${word})*|"[^]+")`
const domain = '(\\[\\d{1,3}(\\.\\d{1,3}){3}\\]|([a-zA-Z\\d-]+\\.)+[a-zA-Z]{2,})'
const email = new RegExp(`^${mailbox}@${domain}$`)

export const validateEmail = (text: string) => email.test(text)
/** At least six characters, a small and a capital letter and a digit among them. */
export const checkPassword = (text: string) => /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d).{6,}$/.test(text)
/** A plain decimal number without a sign; it may end in its point, as while it is typed. */
export const checkNumberOnly = (text: string) => /^\d+(\.\d*)?$/.test(text)

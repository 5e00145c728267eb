// What an applicant is given to read: three legal documents as PDF, and the privacy policy of the identity check.
import { page, pages } from './outside'

/**
 * Also printed in each PDF, so it has to keep to the plain characters that pdfOf expects.
 */
const NOTE = 'A sample of the sandbox broker. It is no offer and binds nobody.'
const documents: Record<string, [title: string, ...lines: string[]]> = {
  guide: [
    'Financial Services Guide',
    'This guide says who we are and what we do for you.',
    'We quote prices and carry out your orders. We give no advice.',
    'We earn the spread, and a commission where your account has one.',
    'If something goes wrong, write to our customer service first.',
  ],
  disclosure: [
    'Product Disclosure Statement',
    'Our products follow currencies, metals, energies and indices.',
    'You trade on margin: gains and losses are larger than your stake.',
    'When your margin runs low, we may close your positions.',
    'A position that is held overnight pays or earns a swap.',
  ],
  terms: [
    'Terms & Conditions',
    '1. Your account opens when we have approved your application.',
    '2. You keep your passwords secret and your details up to date.',
    '3. An order counts from the moment at which we confirm it.',
    '4. Either of us may close the account once nothing is owed.',
  ],
}
const editions: Record<string, string> = { en: 'English', sc: 'Simplified Chinese', tc: 'Traditional Chinese' }

/** One page of plain lines. They are ASCII without brackets, so a character is a byte and nothing needs escaping. */
function pdfOf(title: string, lines: string[]) {
  // `TL` sets 26 points between lines, and the operator `'` moves down one line before it shows
  // its text. The title stands at 545, `T*` goes to 519, and the first line lands at 493.
  const text = `BT /F 20 Tf 28 545 Td (${title}) Tj /F 12 Tf 26 TL T* ${lines.map(line => `(${line}) '`).join(' ')} ET`
  // An object's number is its place in this list plus one, and references such as `4 0 R` rely on
  // it: reordering the list breaks the file.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 420 595] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let file = '%PDF-1.4\n'
  // Each entry must be exactly 20 bytes long, hence the space before the line feed. The first
  // stands for object 0, which PDF reserves as the head of the free list.
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`
  for (const [i, object] of objects.entries()) {
    // The offset is noted before the object is appended. The header is 9 bytes long, so the first
    // object gets 0000000009.
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
  }
  // The table follows right after the objects, so `file.length` is also the offset at which
  // `startxref` must point.
  return `${file}${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}

pages.set('documents', ({ pathname }) => {
  // A path that doesn't match leaves the name empty, which finds no document and so leads to the
  // page below.
  const [, language = '', name = ''] = /^\/documents\/(en|sc|tc)\/(guide|disclosure|terms)\.pdf$/.exec(pathname) ?? []
  const [title, ...lines] = documents[name] ?? []
  if (!title) return page('Not found', '<h1>There is no such document</h1>')
  // The empty line sets the note apart from the document's own text.
  return pdfOf(title, [...lines, '', NOTE, `It stands for the ${editions[language]} edition.`])
})

pages.set('privacy', () =>
  page(
    'Privacy Policy',
    `<h1>Privacy Policy</h1><p>The photos of your documents are used to check who you are, and for nothing else.</p>
    <p>The sandbox forgets them when it stops.</p><p>${NOTE}</p>`,
  ),
)

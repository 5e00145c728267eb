type TermsBlock = { kind: 'header' | 'point' | 'paragraph'; text: string }

const HEADER = '#header#'
const POINT = '#point#'

/** Takes a text with markers apart. A point goes on over the plain lines that follow it, up to the next marker. */
export function formatContent(content: string) {
  const blocks: TermsBlock[] = []
  let point: TermsBlock | undefined
  for (const line of content.split(/\r?\n/).map(raw => raw.trim())) {
    if (line.includes(HEADER)) {
      point = undefined
      blocks.push({ kind: 'header', text: line.replace(HEADER, '').trim() })
    } else if (line.includes(POINT)) {
      const text = line.replace(POINT, '').trim()
      point = text ? { kind: 'point', text } : undefined
      if (point) blocks.push(point)
    } else if (line && point) point.text += ` ${line}`
    else if (line) blocks.push({ kind: 'paragraph', text: line })
  }
  return blocks
}

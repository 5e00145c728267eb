import { isText } from '@/core/util/is'
import { translator } from '@/i18n'
import { CustomText, type TextSize, type TextTone } from '@/ui'

const paragraphs = ['tnc1', 'tnc2', 'tnc3', 'tnc4', 'tnc5', 'tnc6', 'tnc7'] as const

type Props = {
  /** How many paragraphs show; all without it. */
  count?: number
  /** The back end's texts, which take the place of the app's own. */
  content?: Record<string, unknown>
  tone: TextTone
  size: TextSize
}

/** What an applicant agrees to. From the second on, a paragraph begins with a line break. */
export function Guidelines({ count, content = {}, tone, size }: Props) {
  return paragraphs.slice(0, count).map((name, i) => {
    const given = content[name]
    return (
      <CustomText key={name} tone={tone} size={size}>
        {isText(given) && given ? (i ? '\n' : '') + given : translator.t(`openingAcInstructions.${name}`)}
      </CustomText>
    )
  })
}

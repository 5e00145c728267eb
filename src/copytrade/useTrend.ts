import { useAppTheme, usePriceStyle } from '@/ui'

/** The colours of gains and losses, as the user has chosen them for prices. */
export function useTrend() {
  const { isDark, appTheme } = useAppTheme()
  const style = usePriceStyle()
  const colorOf = (value?: number | null) => ((value ?? 0) > 0 ? style.highColor : style.lowColor)
  return {
    ...style,
    /** The up colour above 0; 0 and a missing value take the down colour. */
    colorOf,
    /** The area under a line of that colour: pale on white, and fading into the card in the dark. */
    fillOf: (top: number, bottom: number) =>
      isDark
        ? { opacities: [top, bottom] as const, color: appTheme.cardBgColor.backgroundColor }
        : { opacities: [top * 0.39, bottom * 0.39] as const },
  }
}

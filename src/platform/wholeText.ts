/** What a field needs whose whole text is selected when the user enters it, so that typing replaces it. */
export const useWholeText = (_text?: string) => ({
  props: { selectTextOnFocus: true },
  onFocus: (_field: unknown) => {},
})

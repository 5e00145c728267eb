import { holder } from '@/core/state/holder'

export const toastStore = holder(() => ({ text: '', id: 0 }))

/** Shows a short message; callable from anywhere. A newer one takes the place of the last, and an empty one is none. */
export const toast = (text: string) => {
  if (text) toastStore.setState(({ id }) => ({ text, id: id + 1 }))
}

export const hideToast = () => toastStore.setState({ text: '' })

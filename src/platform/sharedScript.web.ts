let loading: Promise<void> | undefined

const load = (address: string) =>
  new Promise<void>((done, fail) => {
    const script = document.createElement('script')
    script.src = address
    script.onload = () => done()
    script.onerror = () => {
      loading = undefined // the next one tries again
      script.remove()
      fail(new Error(`${address} didn't come`))
    }
    document.head.append(script)
  })

/**
 * Gets the script with what several screens share. The build keeps it out of the start and leaves its address in the
 * page; no screen runs without it.
 */
export async function loadSharedScript() {
  const address = document.querySelector<HTMLMetaElement>('meta[name="shared-script"]')?.content
  if (!address) return
  loading ??= load(address)
  await loading
}

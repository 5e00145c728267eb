import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { WebPageProps } from '@/platform/WebPage'

type Message = { type: string; data?: unknown; id?: string; [field: string]: unknown }

/** The pages inside the app that a test has opened, the newest last. They live in the test alone: it speaks for them. */
export const webPages: {
  html?: string
  url?: string
  received: Message[]
  send: (message: Message) => void
  say: (text: string) => void
}[] = []
afterEach(() => void webPages.splice(0))

/** `jest.mock('@/platform/WebPage', () => require('@/testing/webPage'))` */
export function WebPage({ ref, html, url, onMessage }: WebPageProps) {
  const latest = useRef(onMessage)
  latest.current = onMessage
  const [page] = useState(() => ({
    html,
    url,
    received: [] as Message[],
    send: (message: Message) => latest.current?.(JSON.stringify(message)),
    /** Any text. */
    say: (text: string) => latest.current?.(text),
  }))
  useEffect(() => void webPages.push(page), [page])
  useImperativeHandle(ref, () => ({ post: text => void page.received.push(JSON.parse(text)) }), [page])
  return null
}

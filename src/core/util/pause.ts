export const pause = (ms: number) => new Promise<undefined>(done => setTimeout(done, ms))

type Picture = { source?: { uri: string; headers?: Record<string, string>; cacheKey?: string }; hasFailed: boolean }

/** A picture's source for `Image`, where the server shows it only to those who are logged in. */
export const usePrivatePicture = (uri: string, headers: Record<string, string>): Picture => ({
  source: { uri, headers, cacheKey: uri }, // the token changes, the picture doesn't
  hasFailed: false,
})

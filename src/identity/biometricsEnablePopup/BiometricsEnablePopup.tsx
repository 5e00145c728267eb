// Not built yet: nothing shows.
export const BiometricsEnablePopup = undefined

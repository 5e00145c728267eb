// Not built yet: nothing shows.
export const BiometricsLoginPopup = undefined

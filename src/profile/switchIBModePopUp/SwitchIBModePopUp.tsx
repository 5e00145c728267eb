// Not built yet: nothing shows.
export const SwitchIBModePopUp = undefined

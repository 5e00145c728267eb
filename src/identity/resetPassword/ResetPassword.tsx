// Not built yet: the app shows a plain page with the screen's name.
export const ResetPassword = undefined

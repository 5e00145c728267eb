// Not built yet: nothing shows.
export const CampaignPopup = undefined

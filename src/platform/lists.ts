/** A phone's lists draw the rows that come into sight without being told to. */
export const fillListsPromptly = () => {}

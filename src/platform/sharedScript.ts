/** A phone has the whole app in one script. */
export const loadSharedScript = async () => {}

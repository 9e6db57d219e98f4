// The Ed25519 file sets up threshold signatures and blinded hashing as it loads. The wallet uses neither, so in its
// bundles these exports of that file are undefined. See metro.config.js.
export const createFROST = () => undefined
export const createOPRF = () => undefined

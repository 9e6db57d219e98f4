/**
 * Does nothing and resolves, leaving the environment's crypto as it is.
 */
export const provideSubtleCrypto: typeof import('../subtleCrypto').provideSubtleCrypto = async () => {}

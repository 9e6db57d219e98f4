import { createKeyQueue } from '@/services/keyQueue'

const { inOrder } = createKeyQueue()

/**
 * Keychains are added and removed one after another, from the check of the name until the store knows. Two of one name
 * at once, begun while a slow service holds up the first, would be stored over each other.
 */
export const oneAtATime = <Result>(work: () => Promise<Result>): Promise<Result> => inOrder('keychains', work)

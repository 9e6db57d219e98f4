import type { PropsWithChildren } from 'react'

/** Every screen wrapper draws this around what it wraps: the place for what all screens share. */
const HocWrapper = ({ children }: PropsWithChildren) => <>{children}</>

export default HocWrapper

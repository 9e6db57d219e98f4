import { createContext } from 'react'

/** Whether something is drawn in a button. A screen reader tells only the button then, with all that it holds as its name. */
export const InsideButton = createContext(false)

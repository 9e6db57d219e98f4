import { createContext } from 'react'
import type { FormValues } from './formSlice'

/** Tells the fields which form they belong to, and their first values until the store has them. */
export const FormContext = createContext<{ form: string; initialValues?: FormValues } | undefined>(undefined)

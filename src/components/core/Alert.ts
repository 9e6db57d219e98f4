import { alert } from '@/platform/alert'

/** The system's dialog: `Alert.alert(title, message, buttons, options)`. */
const Alert = { alert } as const

export default Alert

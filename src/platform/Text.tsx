/** The toolkit's text, as the kit's texts draw it. */
export { Text } from 'react-native'

/** A surface, and the filled outlines on it: all that the app's pictures are made of. */
export { Path, Svg } from 'react-native-svg'

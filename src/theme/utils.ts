import { Dimensions } from 'react-native'
import { frameSize } from '@/platform/screenFrame'
import { scaleInApp, widthScale } from './scale'

/** Sizes of the moment: each function asks the platform when it is called. */
export const UTILS = {
  deviceWidth: (): number => Dimensions.get('screen').width,
  deviceHeight: (): number => Dimensions.get('screen').height,
  screenWidth: (): number => Math.round(frameSize().width),
  screenHeight: (): number => Math.round(frameSize().height),
  heightScale: scaleInApp,
  widthScale,
} as const

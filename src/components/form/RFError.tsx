import isEmpty from 'lodash/isEmpty'
import { memo, type ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import { rfStyled } from './rfStyled'

/** The line under a field; nothing for an empty message. */
const RFError = ({ errMsg, style }: { errMsg?: ReactNode; style?: StyleProp<TextStyle> }) =>
  isEmpty(errMsg) ? null : <Text style={[rfStyled.errorText, style]}>{errMsg}</Text>

export default memo(RFError)

import type { ReactNode } from 'react'
import Text from '@/components/core/Text'
import Row from '@/components/layout/Row'
import PairTokenIcons from '../components/pools/PairTokenIcons'
import { pairTitle } from '../models/coinTexts'
import type { ShareView } from '../models/shareView'
import { portfolioItemStyled as styles } from './portfolioItemStyled'

/** The two coins of a share, and at the other end of the line what the caller puts there. */
const PairHeading = ({ data, children }: { data: ShareView; children?: ReactNode }) => (
  <Row centerVertical>
    <PairTokenIcons iconUrl1={data.token1.iconUrl} iconUrl2={data.token2.iconUrl} />
    <Text numberOfLines={1} style={[styles.title, styles.pair]}>
      {pairTitle(data)}
    </Text>
    {children}
  </Row>
)

export default PairHeading

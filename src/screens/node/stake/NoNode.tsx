import Text3 from '@/components/core/Text3'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { stakeStyles } from './stakeStyles'

/** In place of a form that was opened without a node to work on. */
const NoNode = ({ title }: { title: string }) => (
  <>
    <Header title={title} />
    <ScrollViewBorder>
      <Text3 style={stakeStyles.text}>Please choose a Node in your list of Nodes first.</Text3>
    </ScrollViewBorder>
  </>
)

export default NoNode

import { memo, type ComponentProps, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import RowSpaceText from '@/components/common/RowSpaceText'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ModalBottomSheet from '@/components/global-modal/ModalBottomSheet'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { ShareView } from '../models/shareView'
import { actionFetch } from '../state/portfolio/portfolioActions'
import { getDataByShareIdSelector } from '../state/portfolio/portfolioSelectors'
import PairHeading from './PairHeading'
import { portfolioItemStyled as styled } from './portfolioItemStyled'
import ShareDetailModal from './ShareDetailModal'
import type { OnWithdrawFeeLP } from './useWithdrawFeeLP'

interface ItemProps {
  isLast: boolean
  onWithdrawFeeLP: OnWithdrawFeeLP
}

type EntryProps = ItemProps &
  Pick<ComponentProps<typeof ShareDetailModal>, 'showRemove'> & {
    data: ShareView
    figure: string
    children?: ReactNode
  }

const styles = StyleSheet.create({ sheet: { height: '60%' } })

/** A press opens the share's sheet, and reads anew what a block may have changed: the store learns nothing of those. */
const Entry = ({ data, figure, isLast, children, ...sheet }: EntryProps) => {
  const dispatch = useAppDispatch()
  const divider = { borderBottomColor: useColors().border4 }
  const open = () => {
    const content = <ShareDetailModal shareId={data.shareId} {...sheet} />
    const modal = <ModalBottomSheet style={styles.sheet} customContent={content} />
    dispatch(actionToggleModal({ visible: true, shouldCloseModalWhenTapOverlay: true, data: modal }))
    if (!data.validNFT || data.withdrawing) void dispatch(actionFetch())
  }
  return (
    <TouchableOpacity style={[styled.entry, divider, isLast && styled.last]} onPress={open}>
      <PairHeading data={data}>
        <Text style={styled.title}>{figure}</Text>
      </PairHeading>
      {children}
    </TouchableOpacity>
  )
}

export const ShareItem = memo(function ShareItem({ shareId, ...rest }: ItemProps & { shareId: string }) {
  const data = useAppSelector(state => getDataByShareIdSelector(state)(shareId))
  if (!data) return null
  return (
    <Entry {...rest} data={data} figure={data.principalUSD}>
      <View style={styled.lines}>
        {data.hookFactories.map((line, index) => (
          <RowSpaceText key={index} {...line} style={styled.line} />
        ))}
      </View>
    </Entry>
  )
})

export const RewardItem = memo(function RewardItem(props: ItemProps & { data: ShareView }) {
  return <Entry {...props} figure={props.data.rewardUSDSymbolStr} showRemove={false} />
})

import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import Row from '@/components/layout/Row'
import { routeNames } from '@/constants/routeNames'
import Hook from '@/screens/history/components/Hook'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import {
  actionSetContributeID,
  actionSetRemovePoolToken,
  actionSetRemoveShareID,
} from '../state/liquidity/liquiditySlice'
import { getDataByShareIdSelector } from '../state/portfolio/portfolioSelectors'
import PairHeading from './PairHeading'
import type { OnWithdrawFeeLP } from './useWithdrawFeeLP'

interface ShareDetailModalProps {
  shareId: string
  onWithdrawFeeLP: OnWithdrawFeeLP
  showRemove?: boolean
}

/** A phone shows no progress window while the sheet is still closing. */
const CLOSING_TIME = 500

const styles = StyleSheet.create({
  remove: { height: 24, width: 75, borderRadius: 12, marginBottom: 0 },
  small: { fontSize: FONT.SIZE.small },
  lines: { flex: 1, marginTop: 8 },
  line: { marginTop: 8 },
  value: { textAlign: 'right' },
  warning: { fontSize: FONT.SIZE.small, lineHeight: FONT.SIZE.small + 5, color: COLORS.orange },
  buttons: { marginTop: 10, marginBottom: 16, gap: 8 },
  // By their titles: half the line is too little for the longer one on a narrow phone.
  button: { flexGrow: 1 },
  buttonText: { fontSize: FONT.SIZE.regular },
})

/** A share and what can be done with it. It follows the store: a reload changes it in place, or closes its sheet. */
const ShareDetailModal = ({ shareId, onWithdrawFeeLP, showRemove = true }: ShareDetailModalProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const data = useAppSelector(state => getDataByShareIdSelector(state)(shareId))
  const isGone = !data
  useEffect(() => {
    if (isGone) dispatch(actionToggleModal())
  }, [dispatch, isGone])
  if (!data) return null
  const { poolId, nftId, share, validNFT, disableBtn } = data

  const remove = () => {
    dispatch(actionToggleModal())
    dispatch(actionSetRemovePoolToken({ inputToken: data.tokenId1, outputToken: data.tokenId2 }))
    dispatch(actionSetRemoveShareID(shareId))
    navigate(routeNames.RemovePool)
  }
  const withdraw = () => {
    dispatch(actionToggleModal())
    setTimeout(() => onWithdrawFeeLP({ poolId, shareId }), CLOSING_TIME)
  }
  const contribute = () => {
    dispatch(actionToggleModal())
    dispatch(actionSetContributeID({ poolId, nftId: nftId || '' }))
    navigate(routeNames.ContributePool)
  }

  const wide = { wrapperStyle: styles.button, textStyle: styles.buttonText }
  return (
    <>
      <PairHeading data={data}>
        {showRemove && (
          <BtnSecondary
            title="Remove"
            wrapperStyle={styles.remove}
            textStyle={styles.small}
            hitSlop={10}
            disabled={disableBtn || !share}
            onPress={remove}
          />
        )}
      </PairHeading>
      <ScrollView testID="share-detail" style={styles.lines}>
        {data.hookFactoriesDetail.map((line, index) => (
          <Hook key={index} {...line} style={styles.line} valueTextStyle={styles.value} />
        ))}
      </ScrollView>
      {!validNFT && (
        <Text style={styles.warning}>
          {"You don't have any spare tickets to make this transaction. Wait for one to free up."}
        </Text>
      )}
      <Row style={styles.buttons}>
        {data.withdrawable && (
          <BtnSecondary
            {...wide}
            seenFirst
            title="Withdraw rewards"
            disabled={data.withdrawing || disableBtn}
            onPress={withdraw}
          />
        )}
        {!!share && <BtnPrimary {...wide} title="Contribute more" disabled={!validNFT} onPress={contribute} />}
      </Row>
    </>
  )
}

export default ShareDetailModal

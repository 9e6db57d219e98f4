/*
 * Frames FormMint as a screen of its own, with a header and a bordered scroll view; minting and
 * going back are left to the form.
 */
import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import FormMint from './FormMint'

const styles = StyleSheet.create({ sheet: { paddingTop: 32 } })

const MintNFTToken = () => (
  <>
    <Header title="Mint a nft token" />
    <ScrollViewBorder style={styles.sheet}>
      <FormMint />
    </ScrollViewBorder>
  </>
)

export default withLayout_2(MintNFTToken)

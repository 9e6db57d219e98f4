/*
 * Draws two overlapping round coin images, each with the app's logo as its default image. The URL
 * is part of the key, so a changed URL mounts a new image; the 1 and 2 before it keep the keys
 * apart when both URLs are equal or absent.
 */
import { StyleSheet } from 'react-native'
import ImageCached from '@/components/common/ImageCached'
import Row from '@/components/layout/Row'

const logo = require('@/assets/images/new-icons/quorlan.png')

/**
 * Together they take 61 points: 32, less 16 of overlap, plus 33 and a margin of 12.
 */
const styles = StyleSheet.create({
  first: { width: 32, height: 32, borderRadius: 16 },
  second: { width: 33, height: 33, borderRadius: 16.5, marginLeft: -16, marginRight: 12 },
})

/** The icons of a pool's coins, the second lying half over the first. */
const PairTokenIcons = ({ iconUrl1, iconUrl2 }: { iconUrl1?: string | null; iconUrl2?: string | null }) => (
  <Row centerVertical>
    <ImageCached key={`1${iconUrl1}`} uri={iconUrl1} style={styles.first} defaultImage={logo} />
    <ImageCached key={`2${iconUrl2}`} uri={iconUrl2} style={styles.second} defaultImage={logo} />
  </Row>
)

export default PairTokenIcons

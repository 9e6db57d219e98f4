import { useRef, useState, type ComponentRef } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import type { NodeReward } from '@/services/node/nodeRewards'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { nodeStyles } from './nodeStyles'
import RewardItem from './RewardItem'

const styles = StyleSheet.create({
  box: { width: '100%', height: 70, marginTop: 32, marginBottom: 10 },
  amount: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.veryLarge, lineHeight: FONT.SIZE.veryLarge + 4 },
  line: { maxWidth: '100%' },
  dots: { position: 'absolute', top: 54, alignSelf: 'center', flexDirection: 'row' },
  dotArea: { padding: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: COLORS.lightGrey5 },
  current: { backgroundColor: COLORS.black },
})

/** Totals of rewards, one coin a page. The dots can be pressed, since a mouse drags no pages. */
const RewardsCarousel = ({ rewards }: { rewards: readonly NodeReward[] }) => {
  const pager = useRef<ComponentRef<typeof ScrollView>>(null)
  const [width, setWidth] = useState(0)
  const [page, setPage] = useState(0)

  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setPage(width ? Math.round(nativeEvent.contentOffset.x / width) : 0)}
      >
        {rewards.map(({ id, symbol = '', balance, shadeDecimals }) => (
          <View key={id} style={[nodeStyles.balanceContainer, !!width && { width }]}>
            {/* With the blank even the native coin is spelt out. */}
            <RewardItem
              symbol={`${symbol} `}
              balance={balance}
              shadeDecimals={shadeDecimals}
              balanceStyle={styles.amount}
              containerItemStyle={styles.line}
            />
          </View>
        ))}
      </ScrollView>
      {rewards.length > 1 && (
        <View style={styles.dots}>
          {rewards.map(({ id, symbol }, index) => (
            <Pressable
              key={id}
              role="button"
              aria-label={`Rewards in ${symbol}`}
              style={styles.dotArea}
              onPress={() => pager.current?.scrollTo({ x: index * width })}
            >
              <View style={[styles.dot, index === page && styles.current]} />
            </Pressable>
          ))}
        </View>
      )}
    </View>
  )
}

export default RewardsCarousel

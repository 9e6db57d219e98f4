/*
 * Puts a header with an add button above the wrapped view and gives that view the handlers leading
 * to the screens for adding and importing. The list, its fetching state, the storage error and the
 * welcome flag come from wrappers further out and are passed on too.
 */
import { useMemo, type ComponentType } from 'react'
import { StyleSheet } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import PlusCircleIcon from '@/components/icons/PlusCircleIcon'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { nodeListStyles } from './nodeListStyles'
import type { NodeStateProps } from './withNodeState'
import type { NodeWelcomeProps } from './withNodeWelcome'

const styles = StyleSheet.create({ add: { width: 32, height: 32, justifyContent: 'center', alignItems: 'center' } })

/**
 * The caller's style comes last and wins: with `rightButton` the box is 22 wide instead of 32, and
 * a `hitSlop` of 12 on both sides widens the touch area to 46.
 */
const AddNodeButton = ({ style, ...rest }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Add Node" hitSlop={12} {...rest} style={[styles.add, style]}>
    <PlusCircleIcon stroke={useColors().text1} />
  </TouchableOpacity>
)

const NodeHeader = ({ disable, errorStorage }: { disable: boolean; errorStorage?: Error }) => {
  const { navigate } = useNavigation()
  const addButton = useMemo(
    () => !disable && <AddNodeButton style={nodeListStyles.rightButton} onPress={() => navigate(routeNames.AddNode)} />,
    [disable, navigate],
  )
  return <Header title={errorStorage ? '' : 'Power'} rightHeader={addButton} />
}

export interface NodeHeaderProps {
  handleAddNodePress: () => void
  handleAddVirtualNodePress: () => void
  importAccount: () => void
}

type Needs = Pick<NodeStateProps, 'listDevice' | 'isFetching' | 'errorStorage'> & Pick<NodeWelcomeProps, 'showWelcome'>

export const withNodeHeader = <Props extends Needs>(View: ComponentType<Props>) =>
  function WithNodeHeader(props: Omit<Props, keyof NodeHeaderProps>) {
    const { listDevice, isFetching, errorStorage, showWelcome } = props as Props
    const { navigate } = useNavigation()
    // Memoized because the import handler ends up in memoized rows, which would render again for a
    // new function.
    const handlers = useMemo<NodeHeaderProps>(() => {
      // The time is taken at the call, so a later return brings a different `refresh` parameter.
      const onGoBack = () => navigate(routeNames.Node, { refresh: Date.now() })
      return {
        handleAddNodePress: () => navigate(routeNames.GetStaredAddNode),
        handleAddVirtualNodePress: () => navigate(routeNames.AddSelfNode),
        importAccount: () => navigate(routeNames.ImportAccount, { onGoBack, redirect: routeNames.Node }),
      }
    }, [navigate])
    // The add button is missing during the welcome and once the list is known to be empty; with no
    // nodes but a fetch still running it stays.
    return (
      <>
        <NodeHeader disable={showWelcome || (!isFetching && !listDevice.length)} errorStorage={errorStorage} />
        <View {...(props as Props)} {...handlers} />
      </>
    )
  }

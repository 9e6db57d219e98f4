import {
  DarkTheme,
  NavigationContainer,
  useNavigationContainerRef,
  type NavigationState,
} from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { memo, useEffect, useRef, useState } from 'react'
import { routeNames } from '@/constants/routeNames'
import { navigationService } from '@/services/navigationService'
import { onEnterWallet } from '@/utils/navigation/useNavigation'
import AppNavigator from './AppNavigator'
import FirstRunNavigator from './FirstRunNavigator'
import { useBackKey } from './useBackKey'

const Switch = createNativeStackNavigator()

interface AppContainerProps {
  onStateChange: (previous: NavigationState | undefined, current: NavigationState | undefined) => void
}

/**
 * The two branches of the app. The first run is unmounted when the wallet opens, and nothing leads back.
 * Parameters carry phrases and keys, so the navigation state is neither stored nor put into an address.
 */
const AppContainer = ({ onStateChange }: AppContainerProps) => {
  const container = useNavigationContainerRef()
  const [inWallet, setInWallet] = useState(false)
  const previous = useRef<NavigationState | undefined>(undefined)

  useBackKey(container)
  useEffect(() => onEnterWallet(() => setInWallet(true)), [])
  useEffect(() => {
    navigationService.setTopLevelNavigator(container)
    return () => navigationService.setTopLevelNavigator()
  }, [container])

  return (
    <NavigationContainer
      ref={container}
      theme={DarkTheme}
      documentTitle={{ enabled: false }}
      // A name that no navigator knows opens nothing.
      onUnhandledAction={() => undefined}
      onReady={() => {
        previous.current = container.getRootState()
      }}
      onStateChange={state => {
        onStateChange(previous.current, state)
        previous.current = state
      }}
    >
      <Switch.Navigator screenOptions={{ headerShown: false, gestureEnabled: false, animation: 'fade' }}>
        {inWallet ? (
          <Switch.Screen name={routeNames.RootApp} component={AppNavigator} />
        ) : (
          <Switch.Screen name={routeNames.RootSplash} component={FirstRunNavigator} />
        )}
      </Switch.Navigator>
    </NavigationContainer>
  )
}

// The root is drawn again at every change of screen; the navigators have no need to follow.
export default memo(AppContainer)

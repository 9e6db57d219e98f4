import { useRef, useState } from 'react'
import { isKeyOrPhrase } from 'chain-sdk'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import { addressOf, siteOf } from '../bridge/addressOf'
import ShadeAppPage from '../bridge/ShadeAppPage'
import { useShadeAppHost } from './useShadeAppHost'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    shadeApp: { url: string }
  }
}

const INVITATION = 'Enter a shadeApp address'

/** A key that was entered by mistake would be asked for as a host, all over the network. A domain may have many words. */
const hasSafeHost = (url: string) => {
  const host = url.replace(/^https?:\/\//, '').split(/[/?#]/, 1)[0]!
  return /^\S+\.\S+$/.test(host) || !isKeyOrPhrase(host)
}

/** A shadeApp by its address; opened without one, the user types it into the header. */
const ShadeAppScreen = () => {
  const given = addressOf(useParam('shadeApp', 'url'))
  const [typed, setTyped] = useState('')
  const searchText = useRef('')
  const host = useShadeAppHost()
  const url = given || typed

  const takeAddress = () => {
    const text = searchText.current
    if (text !== '' && text !== ' ') setTyped(/https?:\/\//.test(text) ? text : `https://${text}`)
  }

  return (
    <>
      {given ? (
        <Header key="address" title={siteOf(given, 24)} />
      ) : (
        <Header
          title={INVITATION}
          placeHolder={INVITATION}
          canSearch
          isNormalSearch
          onTextSearchChange={text => (searchText.current = text)}
          onSubmit={takeAddress}
        />
      )}
      <ShadeAppPage url={hasSafeHost(url) ? url : ''} {...host} />
    </>
  )
}

export default withLayout_2(ShadeAppScreen, 'background2')

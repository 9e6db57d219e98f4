import { useEffect, useState, type ComponentType } from 'react'
import { onlyRun } from '@/platform/onlyRun'
import { loadSeparators } from '@/services/separatorSettings'
import { fixNetwork } from './fixNetwork'
import OpenElsewhere from './OpenElsewhere'

/**
 * What the system starts: draws nothing until the network and the user's number format are known, then loads the app
 * itself. Nothing stored is read while another tab of the browser runs the wallet.
 */
const Boot = () => {
  const [Shown, setShown] = useState<ComponentType>()

  useEffect(() => {
    const start = async () => {
      await onlyRun(() => setShown(() => OpenElsewhere))
      await Promise.all([fixNetwork(), loadSeparators()])
      const { default: Root } = require('./Root') as typeof import('./Root')
      setShown(() => Root)
    }
    void start()
  }, [])

  return Shown ? <Shown /> : null
}

export default Boot

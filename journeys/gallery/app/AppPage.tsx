import { useEffect, useState } from 'react'
import Boot from '@/App/Boot'
import { fixNetwork } from '@/App/fixNetwork'

/** The whole wallet, with a way into what none of its screens leads to. */
const AppPage = () => {
  const [isReady, setReady] = useState(false)

  useEffect(() => {
    void fixNetwork().then(() => {
      const { addStage } = require('./stage') as typeof import('./stage')
      addStage()
      setReady(true)
    })
  }, [])

  return isReady ? <Boot /> : null
}

export default AppPage

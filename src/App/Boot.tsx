import { useEffect, useState, type ComponentType } from 'react'
import { loadSeparators } from '@/services/separatorSettings'
import { fixNetwork } from './fixNetwork'

const ready = Promise.all([fixNetwork(), loadSeparators()])

/** What the system starts: draws nothing until the network and the user's number format are known, then loads the app itself. */
const Boot = () => {
  const [Root, setRoot] = useState<ComponentType>()

  useEffect(() => {
    void ready.then(() => {
      const { default: Loaded } = require('./Root') as typeof import('./Root')
      setRoot(() => Loaded)
    })
  }, [])

  return Root ? <Root /> : null
}

export default Boot

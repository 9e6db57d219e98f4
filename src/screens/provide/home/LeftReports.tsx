import { useEffect, useEffectEvent, useState } from 'react'
import { useFocus } from '@/utils/navigation/useNavigation'
import type { ProvideReport } from '../api/provideApi'
import { useCaptcha } from '../components/captcha/useCaptcha'
import { leftProvideReports, sendProvideReport } from '../state/provideReports'

const Reporter = ({ reports, onDone }: { reports: ProvideReport[]; onDone: () => void }) => {
  const { widget, freshToken, disable } = useCaptcha()
  const done = useEffectEvent(onDone)

  useEffect(() => {
    if (disable) return undefined
    let isWanted = true
    const reportAll = async () => {
      for (const report of reports) {
        // One that fails stays stored, for the next visit.
        await freshToken()
          .then(token => sendProvideReport(report, token))
          .catch(() => undefined)
        if (!isWanted) return
      }
      done()
    }
    void reportAll()
    return () => {
      isWanted = false
    }
  }, [disable, reports, freshToken])

  return widget
}

/** Whenever its screen comes to the front, reports every account's provisions that were paid and never reported. */
const LeftReports = ({ onReported }: { onReported: () => void }) => {
  const [reports, setReports] = useState<ProvideReport[]>([])

  useFocus(() => {
    let isFocused = true
    leftProvideReports()
      .then(left => isFocused && setReports(left))
      .catch(error => console.debug('The list of provisions to report could not be read', error))
    return () => {
      isFocused = false
      setReports([])
    }
  })

  const finish = () => {
    setReports([])
    onReported()
  }
  return reports.length > 0 && <Reporter reports={reports} onDone={finish} />
}

export default LeftReports

import { useEffect, useEffectEvent, useState } from 'react'
import { alert } from '@/platform/alert'
import { useFocus } from '@/utils/navigation/useNavigation'
import type { ProvideReport } from '../api/provideApi'
import { useCaptcha } from '../components/captcha/useCaptcha'
import {
  dropProvideReport,
  isRefusedForGood,
  leftProvideReports,
  notAcceptedText,
  sendProvideReport,
} from '../state/provideReports'

/** The home may come to the front again under a dialog that is still open. */
const told = new Set<string>()

/**
 * One dialog for all, since a phone may show only the last of several. The reports go at "OK": if the app is closed
 * before, the next run is refused again and tells it then.
 */
const tellRefusals = (refused: string[]) => {
  const txIds = refused.filter(txId => !told.has(txId))
  if (!txIds.length) return
  txIds.forEach(txId => told.add(txId))
  const onPress = () => txIds.forEach(txId => void dropProvideReport(txId))
  alert('Provision not accepted', txIds.map(notAcceptedText).join('\n\n'), [{ text: 'OK', onPress }])
}

const Reporter = ({ reports, onDone }: { reports: ProvideReport[]; onDone: () => void }) => {
  const { widget, freshToken, disable } = useCaptcha()
  const done = useEffectEvent(onDone)

  useEffect(() => {
    if (disable) return undefined
    let isWanted = true
    const reportAll = async () => {
      const refused: string[] = []
      for (const report of reports) {
        // One that fails stays stored, for the next visit.
        await freshToken()
          .then(token => sendProvideReport(report, token))
          .catch(error => isRefusedForGood(error) && refused.push(report.tx))
        if (!isWanted) return
      }
      tellRefusals(refused)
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

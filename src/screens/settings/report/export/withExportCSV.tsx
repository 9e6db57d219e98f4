/*
 * Supplies a component with a function that runs the report export and a flag for its progress.
 * Storage permission is asked first, and the export is dispatched only if it is granted.
 */
import { useRef, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch } from '@/utils/store/state'
import { actionExportCSV } from '../state/actionExportCSV'
import { checkWriteStoragePermission } from '../state/reportFile'

export interface ExportCSVProps {
  loadingExportCSV: boolean
  exportCSV: () => void
}

/** Hands a screen the export of the report, one at a time. */
export const withExportCSV = (WrappedComponent: ComponentType<ExportCSVProps>) =>
  function WithExportCSV() {
    const dispatch = useAppDispatch()
    const [loadingExportCSV, setLoading] = useState(false)
    // Set before the permission question, while loadingExportCSV turns true after it; a second tap
    // during the question is therefore dropped too.
    const isRunning = useRef(false)

    const run = async () => {
      if (isRunning.current) return
      isRunning.current = true
      try {
        // A refusal also passes through finally, so the user can try again.
        if (!(await checkWriteStoragePermission())) return
        setLoading(true)
        await dispatch(actionExportCSV())
      } finally {
        isRunning.current = false
        setLoading(false)
      }
    }

    return (
      <HocWrapper>
        <WrappedComponent loadingExportCSV={loadingExportCSV} exportCSV={() => inBackground(run())} />
      </HocWrapper>
    )
  }

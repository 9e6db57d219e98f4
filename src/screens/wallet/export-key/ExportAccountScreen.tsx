/*
 * Lists what `accountKeys` returns for one keychain, one `ExportKeyItem` per entry; the debug
 * setting is passed along and can affect that list. Labels serve as React keys, so they must
 * differ within a list.
 */
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { isDebug } from '@/startConfig'
import { accountKeys } from './accountKeys'
import ExportKeyItem from './ExportKeyItem'
import { withExportAccount, type ExportAccountProps } from './withExportAccount'

/** The address and every key of one keychain. */
const ExportAccount = ({ title, account, token }: ExportAccountProps) => (
  <>
    <Header title={title} />
    <ScrollViewBorder paddingBottom>
      {accountKeys(account, token, isDebug()).map(key => (
        <ExportKeyItem key={key.label} {...key} />
      ))}
    </ScrollViewBorder>
  </>
)

/**
 * `withExportAccount` supplies the title, account and token; the layout goes around the result.
 */
export default withLayout_2(withExportAccount(ExportAccount))

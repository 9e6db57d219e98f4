/*
 * Puts a setup screen's content into one scrollable layout that allows for the keyboard, with a
 * help button that opens `NodeHelp`. The title is optional and goes to the header as it is.
 */
import type { ReactNode } from 'react'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { navigationService } from '@/services/navigationService'
import { setupWizardStyles as styles } from './setupWizardStyles'

const SetupFrame = ({ title, children }: { title?: string; children: ReactNode }) => (
  <ScreenLayout
    header={title}
    rightHeader={<BtnQuestionDefault onPress={() => navigationService.navigate('NodeHelp')} />}
    scrollable
    keyboardAware
    contentStyle={styles.sheet}
  >
    {children}
  </ScreenLayout>
)

export default SetupFrame

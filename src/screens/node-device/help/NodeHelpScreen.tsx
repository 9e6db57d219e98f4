import { Fragment } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { supportEmail } from '@/settings'
import { FONT } from '@/theme/font'

const CASES = [
  {
    id: 1,
    title: 'Case 1 - Unable connect to Node-xxx:',
    description:
      'If "Node-xxxx" does not show in your phone’s list of networks at the first attempt, unplug your Node and plug it in again. You may have to do this several times.',
  },
  {
    id: 2,
    title: 'Case 2 - Network error:',
    description:
      'Make sure that your Wi-Fi works and the connection is stable, then try again. If it is unstable, choose a more stable Wi-Fi and have your phone forget the password of the current one. A phone that switches back and forth between networks makes the setup fail.',
  },
  {
    id: 3,
    title: 'Case 3 - Send validator key failed:',
    description: 'Make sure that mobile data is off and your phone is less than 1 meter from your Node.',
  },
  {
    id: 4,
    title: 'Case 4 - Verify code error:',
    description: 'Make sure that your Wi-Fi works. If it does, make sure that you entered its password correctly.',
  },
  {
    id: 5,
    title: 'Case 5 - Setup failed',
    description:
      'If the setup failed although the log of step 4 showed that the device code was verified and the sign-in succeeded, go back to the first step, scan the QR code again and follow the steps. If the log says that your Node is already set up, add its QR code by hand instead.',
  },
]

const nodeHelpStyles = StyleSheet.create({
  page: { marginTop: -30, paddingBottom: 30 },
  heading: { ...FONT.STYLE.bold, fontSize: 18, lineHeight: 26, marginTop: 30 },
  subHeading: { ...FONT.STYLE.medium, fontSize: 16, lineHeight: 26, marginTop: 30 },
  paragraph: { ...FONT.STYLE.medium, lineHeight: 30, opacity: 0.75 },
  apart: { marginTop: 30 },
})
const { page, heading, subHeading, paragraph, apart } = nodeHelpStyles

/** What a setup needs, and what to do when it fails. */
const NodeHelpScreen = () => (
  <ScreenLayout header="Need help" scrollable contentStyle={page}>
    <Text style={heading}>Important notes</Text>
    <Text style={subHeading}>Wi-Fi only</Text>
    <Text style={paragraph}>
      During the setup, switch mobile data (Android) or cellular (iOS) off in your phone’s settings and stay on Wi-Fi. A
      phone that switches networks can make the setup fail. Afterwards you may turn mobile data on again.
    </Text>
    <Text style={[paragraph, apart]}>
      Make sure that your home Wi-Fi details are right. If your home Wi-Fi does not show in the list of networks,
      restart your phone and try again.
    </Text>
    <Text style={subHeading}>Enable location access</Text>
    <Text style={paragraph}>This step is needed so that your Node can find your home Wi-Fi.</Text>
    <Text style={heading}>Troubleshoot</Text>
    <Text style={paragraph}>What to do if you encounter one of the following error messages:</Text>
    {CASES.map(({ id, title, description }) => (
      <Fragment key={id}>
        <Text style={subHeading}>{title}</Text>
        <Text style={paragraph}>{description}</Text>
      </Fragment>
    ))}
    <Text style={[paragraph, apart]}>{`Still stuck? We’re here to help. Contact us at ${supportEmail}`}</Text>
  </ScreenLayout>
)

export default NodeHelpScreen

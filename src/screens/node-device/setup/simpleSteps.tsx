/*
 * Renders three steps of the wizard as components without state: the parent decides which one is
 * on screen and moves on when `onNext` is called. The plug-in step builds its own footer, because
 * its button shows the running speed test and a link stands below it. The other two steps share
 * `NextButton`.
 */
import { Image, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import type { OpenRoute } from '@/utils/navigation/routeParams'
import { setupWizardStyles as styles } from './setupWizardStyles'

interface StepProps {
  /**
   * The buttons call it without arguments, so a press event never reaches the handler.
   */
  onNext: () => unknown
}

const NextButton = ({ onNext }: StepProps) => (
  <View style={styles.footer}>
    <RoundCornerButton title="Next" onPress={() => onNext()} />
  </View>
)

interface PlugInProps extends StepProps {
  goToScreen: OpenRoute
  /** A press waits for the speed test. */
  isTesting: boolean
}

/**
 * `isTesting` changes only the main button; the link to `LinkDevice` stays as it is during a test.
 * The top margin of 0 replaces the footer's vertical 50 on that side alone, so the bottom keeps
 * its 50.
 */
export const PlugInNode = ({ onNext, goToScreen, isTesting }: PlugInProps) => (
  <>
    <Text style={styles.title2}>{"Plug in your Node.\nYou'll see a blue light."}</Text>
    <View style={styles.centred}>
      <Image source={require('@/assets/images/node/plug_in.png')} style={styles.plugIn} />
      <Image source={require('@/assets/images/node/plug.png')} style={styles.plug} />
    </View>
    <View style={[styles.footer, styles.firstFooter]}>
      <RoundCornerButton
        title={isTesting ? 'Testing your connection' : 'Done'}
        isLoading={isTesting}
        onPress={() => onNext()}
      />
      <TouchableOpacity onPress={() => goToScreen('LinkDevice')}>
        <Text style={styles.linkBtn}>Add an existing Node</Text>
      </TouchableOpacity>
    </View>
  </>
)

/**
 * The step numbers come from the position in the list, so index 0 reads "Step 1:". The texts
 * double as keys and must differ.
 */
const TurnOffCellularGuide = () => (
  <View style={styles.guide}>
    {['Go to network settings', 'Turn off cellular/mobile data'].map((text, index) => (
      <Text key={text}>
        <Text style={styles.bold}>{`Step ${index + 1}: \u00a0`}</Text>
        {text}
      </Text>
    ))}
  </View>
)

export const TurnOffCellular = ({ onNext }: StepProps) => (
  <>
    <Text style={styles.title2}>Turn off mobile data.</Text>
    <Image source={require('@/assets/images/node/mobile_data.png')} style={styles.content_step3_image} />
    <TurnOffCellularGuide />
    <NextButton onNext={onNext} />
  </>
)

/**
 * The tap is the only signal here: this step does not look at the network list itself.
 */
export const WaitForHotspot = ({ onNext }: StepProps) => (
  <>
    <Text style={styles.title2}>{'Please wait for Node to appear\nin your network list, then tap Next.'}</Text>
    <Image source={require('@/assets/images/node/wifi.png')} style={styles.content_step4_image} />
    <NextButton onNext={onNext} />
  </>
)

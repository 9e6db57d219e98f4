/*
 * Lays out the return and warranty terms as fixed text under headings. The wording sits in one
 * table, sections, and the screen walks through it, so a change to the terms needs no change to
 * the layout. The support address comes from the settings in each place where it is mentioned.
 */
import { Fragment } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { supportEmail } from '@/settings'
import { buyStyles } from './buyStyles'

/**
 * One bottom margin serves headings and paragraphs alike, so the gap between blocks is even.
 */
const styles = StyleSheet.create({
  block: { marginBottom: 20 },
  underlined: { textDecorationLine: 'underline' },
})

/**
 * Each key is both the heading and the React key, and the headings appear in the order written
 * here. A key that looked like a whole number would jump to the front, as JavaScript orders such
 * keys first. An entry is a string or, where part of it needs its own style, a fragment; the
 * address inside the fragment is nested text, so it flows with the sentence. The numbered
 * exclusions are joined into one string to form a single paragraph, without block margins between
 * them.
 */
const sections = {
  '30-day trial (United States only)': [
    'You may return your Node for a full refund within 30 days of delivery, and we pay for the return shipping. Refunds of orders paid in cryptocurrencies are valued at market prices at the time your refund request is approved.',
    <>
      Every return needs a Return Merchandise Authorization (RMA) number from customer service. To request one, email{' '}
      <Text4 style={[buyStyles.note, styles.underlined]}>{supportEmail}</Text4>. The product must come back in the
      packaging it was delivered in, so please keep it.
    </>,
    'The RMA number must be visible on the outside of the package. The product must be returned and received within the 30 days, in like-new condition. Damaged, altered or abused products are not refunded, and no returns are processed after 30 days.',
  ],
  '1-year warranty (United States only)': [
    `Please inspect your shipment on arrival, and note any damage to the box when you sign for it. Report losses or damage to Quorlan at ${supportEmail}. Shipping defects must be reported within one week of delivery, so that we can arrange a pick-up and a replacement.`,
    'The standard warranty runs for one year from the day you receive your Node. It covers the replacement or repair of manufacturer’s defects, which are imperfections in material or workmanship that impair the use of the product, and the return shipping.',
    'Send a defective device back in the box it came in, with all accessories. Repairs or replacements may take up to 30 days.',
    'The warranty is not transferable and is limited to the first purchaser, with proof of purchase. It excludes incidental or consequential damages, and does not cover:',
    [
      '1. Improper assembly',
      '2. Modification, wilful damage, accident, misuse, abuse or negligence after purchase',
      '3. Normal wear and tear',
      '4. Water or fire damage',
      '5. Acts of god or other external causes',
    ].join('\n'),
    'A device that breaks down through misuse or abuse is replaced and shipped at the customer’s expense.',
    'There are no refunds after the initial 30-day trial.',
  ],
}

/**
 * The index is enough as a key because the paragraphs are constant and keep their places.
 */
const NodeReturnPolicyScreen = () => (
  <ScreenLayout header="Returns & warranty policy" hasLongHeader scrollable>
    {Object.entries(sections).map(([title, paragraphs]) => (
      <Fragment key={title}>
        <Text style={[buyStyles.bold, styles.block]}>{title}</Text>
        {paragraphs.map((paragraph, index) => (
          <Text4 key={index} style={[buyStyles.note, styles.block]}>
            {paragraph}
          </Text4>
        ))}
      </Fragment>
    ))}
  </ScreenLayout>
)

export default NodeReturnPolicyScreen

/*
 * Checks what `parseRichText` keeps of a service's HTML and which address a pressed link hands to
 * `linkingService`. The links go through the drawn component, because the parser passes an `href`
 * on as it is and the choice is made later, behind `openForeignLink`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { linkingService } from '@/services/linkingService'
import { parseRichText } from './parseRichText'
import RichText from './RichText'

test('text, emphasis and web pictures stay; whatever could run or ask is gone', () => {
  const html = `Send  <b onclick="steal()">&lt;<i>more</i></b><script>steal()</script>
    <form>Phrase <input><p>here</p></form><iframe src="https://evil.test">frame</iframe>
    <img src="file:///keys" onerror="steal()"><img src="https://bridge.test/a.png"><ul><li>one<br>two</ul>`
  // The line breaks before and after the removed form leave a single `' '`, since a text loses its
  // leading blank after another blank. The `file:` picture vanishes without ending the paragraph,
  // while the web picture ends it.
  expect(parseRichText(html)).toEqual([
    {
      spans: [{ text: 'Send ' }, { text: '<', bold: true }, { text: 'more', bold: true, italic: true }, { text: ' ' }],
    },
    { picture: 'https://bridge.test/a.png' },
    { spans: [{ text: '• ' }, { text: 'one' }, { text: '\n' }, { text: 'two' }] },
  ])
})

test.each([
  ['https://bridge.test/help', 'https://bridge.test/help'],
  ['mailto:help@bridge.test', 'mailto:help@bridge.test'],
  ['javascript:steal()//https://', ''],
  ['otherwallet://pay', ''],
])('a link to %s opens "%s"', async (href, opened) => {
  const openUrl = jest.spyOn(linkingService, 'openUrl').mockImplementation()
  await render(<RichText html={`See <a href="${href}">this</a>`} />)
  await fireEvent.press(screen.getByText('this'))
  expect(openUrl).toHaveBeenLastCalledWith(opened)
})

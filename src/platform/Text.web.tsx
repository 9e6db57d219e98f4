import { Children, type ComponentProps, type ReactNode } from 'react'
import { Text as NativeText, StyleSheet } from 'react-native'

// Browsers cut a line at its end only. So the line has two boxes: the first gives way and ends in the ellipsis,
// the second keeps the last characters. Nothing is measured, which keeps long lists cheap. The second box is only
// painted, and the first holds the whole text: who selects, searches or hears it gets it in one piece.
// The end of an id or address is written backwards from the right, so that the characters which find no room
// drop to a hidden second line whole. Other texts can't be: brackets would be mirrored.
const css = `
.line-start { overflow: hidden; text-overflow: ellipsis; white-space: pre; }
.line-start > span { font-size: 0; line-height: 0; letter-spacing: 0; }
.line-end { display: flex; flex: none; justify-content: flex-end; max-width: 70%; overflow: hidden; white-space: pre; }
.line-end::after { content: attr(data-text); }
.line-end.backwards { display: block; max-height: 1lh; direction: rtl; unicode-bidi: bidi-override; white-space: normal; word-break: break-all; text-align: right; }`

if (typeof document !== 'undefined') {
  const style = document.createElement('style')
  style.textContent = css
  document.head.append(style)
}

const LONGEST_END = 12

const styles = StyleSheet.create({
  line: { display: 'flex', flexDirection: 'row' },
  center: { justifyContent: 'center' },
  right: { justifyContent: 'flex-end' },
})

/** Nothing when there are elements among the children. */
const charactersOf = (children: ReactNode): string[] | undefined => {
  const parts = Children.toArray(children)
  return parts.every(part => typeof part !== 'object') ? [...parts.join('')] : undefined
}

/** The toolkit's text, which here too cuts one line in its middle when `ellipsizeMode` says so. */
export const Text = (props: ComponentProps<typeof NativeText>) => {
  const characters = props.ellipsizeMode === 'middle' && props.numberOfLines === 1 && charactersOf(props.children)
  if (!characters) return <NativeText {...props} />

  const cut = characters.length - Math.min(LONGEST_END, Math.floor(characters.length / 3))
  const end = characters.slice(cut).join('')
  const isCode = /^\w+$/.test(end)
  const align = StyleSheet.flatten(props.style)?.textAlign
  return (
    <NativeText
      {...props}
      style={[props.style, styles.line, (align === 'center' || align === 'right') && styles[align]]}
    >
      <span className="line-start">
        {characters.slice(0, cut).join('')}
        <span>{end}</span>
      </span>
      <span
        className={isCode ? 'line-end backwards' : 'line-end'}
        data-text={isCode ? [...end].reverse().join('') : end}
        aria-hidden
      />
    </NativeText>
  )
}

type Inputs = typeof import('./inputs')

/** Takes away the width and the focus ring that browsers give to inputs, and ends a long text in an ellipsis. */
export const plainInput = {
  minWidth: 0,
  outlineStyle: 'solid',
  outlineWidth: 0,
  textOverflow: 'ellipsis',
} as Inputs['plainInput']

/**
 * The mouse button going down, or the Tab key, would take the focus away from the input first, and
 * a button that shows only while the input has it would be gone before the click.
 */
export const keepFocus = {
  focusable: false,
  onMouseDown: (event: Event) => event.preventDefault(),
} as Inputs['keepFocus']

export const hasCursor: Inputs['hasCursor'] = () => document.activeElement instanceof HTMLInputElement

/**
 * For buttons inside an input's line. In a browser the mouse button going down would take the
 * focus away from the input first, and a button that shows only while it is focused would be
 * gone before the click. Phones know no such event.
 */
export const keepFocus: object = { onMouseDown: (event: Event) => event.preventDefault() }

/** Takes away the width and the focus ring that browsers give to inputs. */
export const plainInput = { minWidth: 0, outlineStyle: 'solid', outlineWidth: 0 } as const

/** Colours that a mode cannot change. */
const shared = {
  white: '#FFFFFF',
  black: '#000000',
  text11: '#757575',
  text12: '#9C9C9C',
  btnBG1: '#1A73E8',
  icon1: '#1A73E8',
  secondary: '#757575',
  grey1: '#9C9C9C',
  grey2: '#C0C0C0',
  grey3: '#DDDDDD',
  grey4: '#F5F5F5',
  grey7: '#404040',
  grey8: '#363636',
  grey9: '#303030',
  grey10: '#484848',
  ctaMain: '#1A73E8',
  ctaMain01: 'rgba(26, 115, 232, 0.1)',
  subText: '#858383',
  blue1: '#6BA0FB',
}

/** [light, dark] */
const byMode = {
  background1: ['#FFFFFF', '#303030'],
  background2: ['#F2F4F5', '#1A1A1A'],
  background3: ['#ECECEC', '#404040'],
  background4: ['#000000', '#FFFFFF'],
  background5: ['#FFFFFF', '#404040'],
  background6: ['#404040', '#1A73E8'],
  background7: ['#F4F4F4', '#404040'],
  background8: ['#ECECEC', '#F6465D'],
  background9: ['#333335', '#404040'],
  background10: ['#FFFFFF', '#000000'],
  background11: ['#9C9C9C', '#303030'],
  text1: ['#000000', '#FFFFFF'],
  text2: ['#9e9e9e', '#000000'],
  text3: ['#C0C0C0', '#9C9C9C'],
  text4: ['#8A8A8E', '#9C9C9C'],
  text5: ['#A6A6A6', '#9C9C9C'],
  text6: ['#858383', '#9C9C9C'],
  text7: ['#000000', '#64A121'],
  text8: ['#D6D6D6', '#FFFFFF'],
  text9: ['#8A8A8E', '#FFFFFF'],
  text10: ['#9C9C9C', '#757575'],
  btnBG2: ['#FFFFFF', '#404040'],
  btnBG3: ['#F9F9F9', '#404040'],
  border1: ['#F7F7F7', '#484848'],
  border2: ['#000000', '#FFFFFF'],
  border3: ['#D6D6D6', '#484848'],
  border4: ['#F2F4F5', '#363636'],
  contrast: ['#000000', '#FFFFFF'],
  arrowRightIcon: ['#000000', '#9C9C9C'],
  image1: ['#000000', '#FFFFFF'],
  borderBaseTextInputColor: ['#000000', '#FFFFFF'],
  against: ['#000000', '#FFFFFF'],
  /** The page colour; unrelated to `COLORS.primary`. */
  primary: ['#FFFFFF', '#000000'],
  mainText: ['#000000', '#FFFFFF'],
  borderBtnColor: ['#000000', '#FFFFFF'],
  borderBtnSecondary: ['#1A73E8', '#FFFFFF'],
} satisfies Record<string, readonly [light: string, dark: string]>

/** Colours by their role on the screen, in the current theme mode. */
export type Palette = Record<keyof typeof shared | keyof typeof byMode, string>

/**
 * Builds the full palette for one mode by taking one colour from each pair and adding the shared
 * colours. Each call makes a new record, so code that compares palettes by identity must go
 * through colorsSelector, which keeps its result while the mode stays.
 */
export const appTheme = (isDark: boolean): Palette => {
  // Index 0 is the light colour and 1 the dark one: background1 gives '#303030' when isDark is
  // true and '#FFFFFF' when it is false.
  const chosen = Object.entries(byMode).map(([role, colors]) => [role, colors[isDark ? 1 : 0]])
  // The chosen colours are spread last, so a role named in both tables would take the mode's
  // colour. Object.fromEntries loses the role names for the type checker here; that each role is
  // present follows from mapping over the whole of byMode.
  return { ...shared, ...Object.fromEntries(chosen) }
}

/*
 * Maps the names of gallery entries to their components, in two tables: ordinary pages, and
 * screens that bring their own frame. A new page has to be added to one of them to be found here.
 */
import type { ComponentType } from 'react'
import Buttons from './Buttons'
import { Coins, FollowScreen, MarketScreen } from './Coins'
import Controls from './Controls'
import CopyQr from './CopyQr'
import Core from './Core'
import Display from './Display'
import Forms from './Forms'
import IconButtons from './IconButtons'
import Icons from './Icons'
import Inputs from './Inputs'
import Modals from './Modals'
import Overlays from './Overlays'
import { FormScreen, HeaderScreen, ListScreen, PillScreen } from './Screens'

/**
 * With string keys, looking up an unknown name compiles but gives undefined.
 */
export const pages: Record<string, ComponentType> = {
  core: Core,
  buttons: Buttons,
  icons: Icons,
  'icon buttons': IconButtons,
  inputs: Inputs,
  forms: Forms,
  controls: Controls,
  overlays: Overlays,
  display: Display,
  copy: CopyQr,
  modals: Modals,
  coins: Coins,
}

/** Pages with a frame of their own. */
export const screens: Record<string, ComponentType> = {
  headers: HeaderScreen,
  tabs: ListScreen,
  pills: PillScreen,
  layout: FormScreen,
  follow: FollowScreen,
  market: MarketScreen,
}

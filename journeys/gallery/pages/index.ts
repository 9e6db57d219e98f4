import type { ComponentType } from 'react'
import Buttons from './Buttons'
import Controls from './Controls'
import Core from './Core'
import IconButtons from './IconButtons'
import Inputs from './Inputs'
import Overlays from './Overlays'

export const pages: Record<string, ComponentType> = {
  core: Core,
  buttons: Buttons,
  icons: IconButtons,
  inputs: Inputs,
  controls: Controls,
  overlays: Overlays,
}

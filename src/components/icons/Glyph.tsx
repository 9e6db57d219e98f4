import { memo } from 'react'
import type { SvgProps } from 'react-native-svg'
import { Path, Svg } from '@/platform/Svg'
import { glyphPath, type GlyphName } from './drawings/glyphs'

export type { GlyphName }

interface GlyphProps extends SvgProps {
  name: GlyphName
  size?: number
  color?: string
}

/** A one-colour mark by name, for controls: chevrons, ticks, arrows, signs. Further props go to the surface. */
export const Glyph = memo(({ name, size = 24, color = 'black', ...surface }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" {...surface}>
    <Path d={glyphPath(name)} fill={color} />
  </Svg>
))
Glyph.displayName = 'Glyph'

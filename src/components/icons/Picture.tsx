import type { SvgProps } from 'react-native-svg'
import { Path, Svg } from '@/platform/Svg'
import type { Drawing } from './drawings/pen'

interface PictureProps extends SvgProps {
  drawing: Drawing
  /** One colour for all shapes, in place of their own. */
  paint?: string
}

/** Draws a drawing. Further props are laid over the surface; none of them recolours the shapes. */
export const Picture = ({ drawing, paint, ...surface }: PictureProps) => (
  <Svg
    width={drawing.w}
    height={drawing.h}
    viewBox={drawing.box ?? `0 0 ${drawing.w} ${drawing.h}`}
    fill="none"
    {...surface}
  >
    {drawing.shapes.map(({ d, fill }, i) => (
      <Path key={i} d={d} fill={paint ?? fill} />
    ))}
  </Svg>
)

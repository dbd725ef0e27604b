import type { Style } from '../../../engine/flex';
import { Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { color } from '../../../ui/kit/theme';

/** Size of the round arrow between two lists. The arrow overlaps the heads of both lists. */
export const ARROW_SIZE = 52;

/** Round arrow between the current and the new attributes, or between two pieces that exchange theirs. */
export const RoundArrow = ({ skin, style }: { skin: 'becomes' | 'exchange'; style: Style }) => (
  <Row
    skin="roundButton"
    justify="center"
    style={{
      position: 'absolute',
      left: '50%',
      marginLeft: -ARROW_SIZE / 2,
      width: ARROW_SIZE,
      height: ARROW_SIZE,
      ...style,
    }}
  >
    <SkinPicture skin={skin} tint={color.gold1} />
  </Row>
);

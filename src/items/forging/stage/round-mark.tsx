import type { Style } from '../../../engine/flex';
import { Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { color } from '../../../ui/kit/theme';

/** The round arrow between two lists stands on both heads. */
export const ARROW = 52;

/** Stands between what is and what may be. */
export const RoundMark = ({ skin, style }: { skin: 'becomes' | 'exchange'; style: Style }) => (
  <Row
    skin="roundButton"
    justify="center"
    style={{ position: 'absolute', left: '50%', marginLeft: -ARROW / 2, width: ARROW, height: ARROW, ...style }}
  >
    <SkinPicture skin={skin} tint={color.gold1} />
  </Row>
);

import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { flyTo } from './flight';
import { Icon } from './icon';
import type { IconName } from './icon-names';

/** Maximum number of icons that fly: more of them wouldn't look like more. */
const MAX_ICONS = 7;
const ICON_SIZE = 64;
/** Seconds from one icon to the next. */
const ICON_INTERVAL_SECONDS = 0.05;
/** Distance in pixels at which icons start around the middle, so that they don't cover each other. */
const START_SPREAD = 34;
const ANGLE_STEP = 2.4;

/** Position on a node, from or to which icons fly. */
interface NodePosition {
  node: Node;
  x: number;
  y: number;
}

/** Lets icons such as coins fly from one part of the screen to another. `onLand` runs when the first icon arrives. */
export function pourIcons(
  icon: IconName,
  from: NodePosition,
  to: NodePosition,
  onLand: () => void,
  count = MAX_ICONS,
): void {
  const [start, end] = [from, to].map((spot) => stage.toLocal(spot, spot.node));
  for (let i = 0; i < Math.min(count, MAX_ICONS); i++) {
    const coin = new Node('coin');
    coin.addChild(
      make(Icon, { icon, size: ICON_SIZE, style: { marginLeft: -ICON_SIZE / 2, marginTop: -ICON_SIZE / 2 } }).node,
    );
    coin.position.set(
      start!.x + START_SPREAD * Math.sin(i * ANGLE_STEP),
      start!.y + START_SPREAD * Math.cos(i * ANGLE_STEP),
    );
    coin.ignoresTouch = true;
    stage.addChild(coin);
    flyTo(coin, end!, { wait: i * ICON_INTERVAL_SECONDS, onArrive: i ? undefined : onLand });
  }
}

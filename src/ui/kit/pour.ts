import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { flyTo } from './flight';
import { Icon } from './icon';
import type { IconName } from './icon-names';

/** More than a handful is a handful, too. */
const MOST = 7;
const SIZE = 64;
/** Seconds from one to the next. */
const NEXT = 0.05;
/** They don't lie on each other. */
const SPREAD = 34;
const TURN = 2.4;

/** A place on a part of the screen. */
interface Spot {
  node: Node;
  x: number;
  y: number;
}

/** A handful of something flies from one part of the screen into another one. `onLand`: the first of it is there. */
export function pour(icon: IconName, from: Spot, to: Spot, onLand: () => void, count = MOST): void {
  const [start, end] = [from, to].map((spot) => stage.toLocal(spot, spot.node));
  for (let i = 0; i < Math.min(count, MOST); i++) {
    const coin = new Node('coin');
    coin.addChild(make(Icon, { icon, size: SIZE, style: { marginLeft: -SIZE / 2, marginTop: -SIZE / 2 } }).node);
    coin.position.set(start!.x + SPREAD * Math.sin(i * TURN), start!.y + SPREAD * Math.cos(i * TURN));
    coin.ignoresTouch = true;
    stage.addChild(coin);
    flyTo(coin, end!, { wait: i * NEXT, onArrive: i ? undefined : onLand });
  }
}

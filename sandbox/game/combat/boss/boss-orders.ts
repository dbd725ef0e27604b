/*
 * Registers two orders for trying out fights: one brings a Barrow King near the player, the other
 * makes the closest living monster rush at the player.
 */
import { Monster } from '../../world/beings/monsters.ts';
import { anyPlace } from '../../world/strolling.ts';
import { addTryout, bringCrowd } from '../../world/tryouts.ts';
import { distanceBetween } from '../targets.ts';
import { BarrowKing } from './barrow-king.ts';
import { rush } from './rush.ts';

const MOST = 5;
/** Cells between him and whoever has called him. */
const DISTANCE = { from: 3, to: 5 };

addTryout('boss', 'Barrow King', 'For how many players, up to five; 0 sends him away', (self, [count = '1']) => {
  // "9" gives 5, and text that isn't a number gives 0.
  const players = Math.min(MOST, Number(count) || 0);
  const { region, strength } = self;
  const centre = self.cellAt(Date.now());
  // At most one king is asked for; the number of players only scales his health.
  bringCrowd(self, Math.min(players, 1), () => {
    const isFarEnough = ({ x, y }: typeof centre) => Math.hypot(x - centre.x, y - centre.y) >= DISTANCE.from;
    const cell = anyPlace({ centre, radius: DISTANCE.to, rest: 0 }, region.grid, isFarEnough);
    const king = new BarrowKing(cell, strength.lv, players, region);
    // This grudge makes the caller his enemy from the start.
    king.fight.grudges.set(self, 1);
    return king;
  });
});

addTryout('path', 'Rush', 'The nearest monster rushes about; 0 warns of its way, 1 leaves a trail', (self, [type]) => {
  const now = Date.now();
  const monsters = [...self.region.beings].filter((one) => one instanceof Monster && !one.isDead) as Monster[];
  const [nearest] = monsters.sort((a, b) => distanceBetween(self, a, now) - distanceBetween(self, b, now));
  // Without a living monster nothing happens, and a missing type counts as 0.
  nearest?.begin(rush(nearest, self, now, Number(type) || 0));
});

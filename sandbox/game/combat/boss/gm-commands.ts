import { BARROW_KING, monsterRow, monsters } from '../../../tables/monsters.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { addCrowd, addWorldCommand } from '../../world/gm-commands.ts';
import { randomCellIn } from '../../world/strolling.ts';
import { distanceBetween } from '../targets.ts';
import { Boss } from './boss.ts';
import { rush } from './rush.ts';

/** Most players for whom a boss can be called: those of a raid. */
const MAX_PLAYERS = 30;
/** Cells between the boss and the player who has called the boss. */
const SPAWN_DISTANCE = { from: 3, to: 5 };
/** Size in cells of the boss's room when a boss is called outside a dungeon. */
const ROOM_SIZE = { width: 26, height: 22 };

/** Finds a boss by id, else by a part of the name. */
const findBoss = (asked: string) =>
  monsters.find(({ id }) => id === asked) ??
  monsters.find(({ name }) => name.toLowerCase().includes(asked.toLowerCase())) ??
  monsterRow(BARROW_KING);

addWorldCommand(
  'boss',
  'Boss',
  'His name, such as Toastmaster, and how many fight him in a heroic place or a raid; 0 sends him away',
  (self, args) => {
    const [asked = BARROW_KING, heads] = args;
    const { region, strength } = self;
    const row = findBoss(asked);
    const centre = self.cellAt(Date.now());
    addCrowd(self, asked === '0' ? 0 : 1, () => {
      const isFarEnough = ({ x, y }: typeof centre) => Math.hypot(x - centre.x, y - centre.y) >= SPAWN_DISTANCE.from;
      const cell = randomCellIn({ centre, radius: SPAWN_DISTANCE.to, rest: 0 }, region.grid, isFarEnough);
      const boss = new Boss(
        { ...row, lv: strength.lv },
        { ...cell, ...ROOM_SIZE },
        region,
        Math.min(MAX_PLAYERS, Number(heads) || 0),
      );
      boss.fight.grudges.set(self, 1);
      return boss;
    });
  },
);

addWorldCommand(
  'path',
  'Rush',
  'The nearest monster rushes about; 0 warns of its way, 1 leaves a trail',
  (self, [type]) => {
    const now = Date.now();
    const monsters = [...self.region.beings].filter((one) => one instanceof Monster && !one.isDead) as Monster[];
    const [nearest] = monsters.sort((a, b) => distanceBetween(self, a, now) - distanceBetween(self, b, now));
    nearest?.startCasting(rush(nearest, self, now, Number(type) || 0));
  },
);

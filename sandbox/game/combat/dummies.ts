import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { dummies as rows } from '../../tables/dummies.ts';
import { monsterRow } from '../../tables/monsters.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { Monster } from '../world/beings/monsters.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import type { Region } from '../world/region.ts';

const [STRAW_DUMMY] = rows;
/** Share of the damage that gets past a block. */
const BLOCKED_DAMAGE_SHARE = 0.5;
/** Effects of attacks with a weapon. All other skills count as spells. */
const WEAPON_EFFECT = /^(slash|shot)_/;
/** Cells beside the player on which a dummy can stand. The first free cell is taken. */
const PLACEMENT_STEPS: readonly Point[] = [
  { x: 3, y: 0 },
  { x: -3, y: 0 },
  { x: 0, y: 3 },
  { x: 0, y: -3 },
];

const isSpell = ({ selfEffect, hitEffect, bulletEffect }: SkillDataRow): boolean =>
  ![...selfEffect, ...hitEffect, ...bulletEffect].some(([name = '']) => WEAPON_EFFECT.test(name));

/** Training dummy, which never moves, attacks or dies. */
export class Dummy extends Monster {
  constructor(
    centre: Point,
    region: Region,
    private readonly dummyRow = STRAW_DUMMY!,
  ) {
    super(monsterRow(dummyRow.id), { centre, radius: 0, rest: 0 }, region);
    const maxHp = 2 * dummyRow.maxHP;
    this.setFields({ currHp: maxHp, maxHp, speed: 0 });
  }

  strengthAgainst(row: SkillDataRow): Monster['strength'] {
    const { pDefense, magicDefense1, shanBi } = this.dummyRow;
    return { ...this.strength, defence: isSpell(row) ? magicDefense1 : pDefense, dodge: shanBi - STRAW_DUMMY!.shanBi };
  }

  damageShareFrom(): number {
    return Math.random() < this.dummyRow.geDangRate ? BLOCKED_DAMAGE_SHARE : 1;
  }

  /** Restores the dummy's health between two fights, and whenever half of the health is gone. */
  override update(now: number): void {
    if (this.hp < this.maxHp && (!this.fight.isOn(now) || this.hp <= this.maxHp / 2)) this.endFight();
  }
}

const dummies = new Map<Role, Dummy>();

function removeDummy(role: Role): void {
  const dummy = dummies.get(role);
  dummy?.region.beings.delete(dummy);
  dummies.delete(role);
}
characterEvents.staysAway.add('dummies', removeDummy);

addWorldCommand('dummy', 'Straw dummy', 'Stands beside you and never falls; 0 takes it away', (self, [count = '']) => {
  const { region } = self;
  const { x, y } = self.cellAt(Date.now());
  const cells = PLACEMENT_STEPS.map((step) => ({ x: x + step.x, y: y + step.y }));
  removeDummy(self.role);
  if (count === '0') return;
  const dummy = new Dummy(cells.find((cell) => !region.grid.isBlocked(cell.x, cell.y)) ?? { x, y }, region);
  region.add(dummy);
  dummies.set(self.role, dummy);
});

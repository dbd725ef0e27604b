import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { dummies as rows } from '../../tables/dummies.ts';
import { monsterRow } from '../../tables/monsters.ts';
import { moments } from '../characters/moments.ts';
import type { Role } from '../characters/role.ts';
import { Monster } from '../world/beings/monsters.ts';
import type { Region } from '../world/region.ts';
import { addTryout } from '../world/tryouts.ts';

const [STRAW] = rows;
/** The part of a blow that gets past a block. */
const BLOCKED = 0.5;
/** What is done with a weapon leaves a slash, or flies as a shot. All else are spells. */
const WEAPON = /^(slash|shot)_/;
/** Cells from whoever has ordered it, the first free one. */
const BESIDE: readonly Point[] = [
  { x: 3, y: 0 },
  { x: -3, y: 0 },
  { x: 0, y: 3 },
  { x: 0, y: -3 },
];

const isSpell = ({ selfEffect, hitEffect, bulletEffect }: SkillDataRow): boolean =>
  ![...selfEffect, ...hitEffect, ...bulletEffect].some(([name = '']) => WEAPON.test(name));

/** It stands where it is, never strikes back and never falls. */
export class Dummy extends Monster {
  constructor(
    centre: Point,
    region: Region,
    private readonly stuff = STRAW!,
  ) {
    super(monsterRow(stuff.id), { centre, radius: 0, rest: 0 }, region);
    const maxHp = 2 * stuff.maxHP;
    this.become({ currHp: maxHp, maxHp, speed: 0 });
  }

  strengthAgainst(row: SkillDataRow): Monster['strength'] {
    const { pDefense, magicDefense1, shanBi } = this.stuff;
    return { ...this.strength, defence: isSpell(row) ? magicDefense1 : pDefense, dodge: shanBi - STRAW!.shanBi };
  }

  passing(): number {
    return Math.random() < this.stuff.geDangRate ? BLOCKED : 1;
  }

  /** Between two fights somebody stuffs it anew, and also when it was struck for very long. */
  override live(now: number): void {
    if (this.hp < this.maxHp && (!this.fight.isOn(now) || this.hp <= this.maxHp / 2)) this.recover();
  }
}

const dummies = new Map<Role, Dummy>();

function clearAway(role: Role): void {
  const dummy = dummies.get(role);
  dummy?.region.beings.delete(dummy);
  dummies.delete(role);
}
moments.isGone.add('dummies', clearAway);

addTryout('dummy', 'Straw dummy', 'Stands beside you and never falls; 0 takes it away', (self, [count = '']) => {
  const { region } = self;
  const { x, y } = self.cellAt(Date.now());
  const cells = BESIDE.map((step) => ({ x: x + step.x, y: y + step.y }));
  clearAway(self.role);
  if (count === '0') return;
  const dummy = new Dummy(cells.find((cell) => !region.grid.isBlocked(cell.x, cell.y)) ?? { x, y }, region);
  region.add(dummy);
  dummies.set(self.role, dummy);
});

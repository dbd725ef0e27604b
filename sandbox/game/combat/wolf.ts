/*
 * Registers the skill handler that gives a character a wolf for a limited time. The wolf's
 * behaviour replaces the decisions of an ordinary monster but keeps its ways of attacking and
 * running: at each turn it either attacks a foe of its master or stays near the master. The wolf
 * removes itself when its time is up, or when the master dies or leaves the region. A map
 * remembers the latest wolf of each character, so that a new cast can prolong it or take its
 * place.
 */
import { nameWithoutPrefix } from '../../../src/core/record/identity.ts';
import { CELL_SIZE } from '../../../src/world/geometry/thing-utils.ts';
import { monsterRow, WOLF } from '../../tables/monsters.ts';
import type { Character } from '../world/beings/characters.ts';
import { Summoned } from '../world/beings/monsters.ts';
import { skillHandlers } from './apply-skill.ts';
import { isHidden } from './buffs.ts';
import type { Fighter } from './fighter.ts';
import { foesOf, sideOf } from './sides.ts';
import { distanceBetween } from './targets.ts';
import { Temper } from './temper.ts';

/** Speed in hundredths of a pixel a second. */
const WOLF_SPEED = 22_000;
/** Distances in cells: the wolf follows the master beyond the first, and is moved to the master beyond the second. */
const NEAR_CELLS = 3;
const MAX_CELLS = 15;
/** Factor for the summoned wolf's attack, compared with a wild wolf. */
const ATTACK_FACTOR = 0.4;

/** Behaviour of a summoned wolf, which attacks its master's enemies. */
class Loyalty extends Temper {
  /**
   * Never calls startFight or goHome, so the wolf has no home to return to, keeps its own speed
   * and makes its first attack without the usual delay.
   */
  override live(now: number): boolean {
    const foe = this.chooseFoe(now);
    if (foe) this.attack(foe, now);
    else this.stayNear(now);
    return true;
  }

  private get master(): Fighter {
    return this.monster.master!;
  }

  private chooseFoe(now: number): Fighter | undefined {
    const { master, monster } = this;
    // A foe bears a grudge against the master or the wolf, or has been harmed by the master and is
    // still in a fight.
    const isFoe = ({ fight }: Fighter) =>
      fight.grudges.has(master) || fight.grudges.has(monster) || (fight.harmBy.has(master) && fight.isOn(now));
    return foesOf(monster, now)
      .filter((one) => !one.master && !one.isImmune && !isHidden(one) && isFoe(one))
      .filter((one) => distanceBetween(master, one, now) <= MAX_CELLS * CELL_SIZE)
      .sort((a, b) => distanceBetween(monster, a, now) - distanceBetween(monster, b, now))[0];
  }

  private stayNear(now: number): void {
    const { master, monster } = this;
    const distance = distanceBetween(monster, master, now) / CELL_SIZE;
    const goal = master.cellAt(now);
    if (distance > MAX_CELLS) {
      // Halts after the move, so that the wolf doesn't go on along its old path.
      monster.standAt(master.path.positionAt(now));
      // Ends any walk that was under way.
      monster.halt(now);
    } else if (Math.hypot(monster.goal.x - goal.x, monster.goal.y - goal.y) > NEAR_CELLS) {
      // Stops two cells short, on the wolf's own side. With the master at x = 10 and the wolf's
      // goal at x = 5, the gap of 5 sends it to x = 8. The goal is then 2 cells away, so no new
      // path is sought until the master moves on.
      const side = monster.goal.x < goal.x ? -1 : 1;
      if (!this.runTo({ x: goal.x + 2 * side, y: goal.y }, now)) this.runTo(goal, now);
    }
  }
}

/** Wolf that a character has summoned. */
class Wolf extends Summoned {
  constructor(
    override readonly master: Character,
    public end: number,
  ) {
    const row = { ...monsterRow(WOLF), lv: master.strength.lv };
    super(row, { centre: master.goal, radius: 2, rest: 0 }, master.region);
    const name = `${nameWithoutPrefix(master.role.record.name)}'s wolf`;
    this.setFields({ speed: WOLF_SPEED, ownerId: master.id, group: sideOf(master), name });
  }

  override get strength() {
    const { minAttack, maxAttack, ...rest } = super.strength;
    return { ...rest, minAttack: minAttack * ATTACK_FACTOR, maxAttack: maxAttack * ATTACK_FACTOR };
  }

  override update(now: number): void {
    super.update(now);
    const { master, region } = this;
    // Checked after the parent's update, so the wolf still acts in its last turn.
    if (now > this.end || master.isDead || !region.beings.has(master)) region.beings.delete(this);
  }

  protected override makeBehaviour(): Temper {
    return new Loyalty(this, this.ground);
  }
}

const wolves = new WeakMap<Character, Wolf>();

skillHandlers.wolf = (master, seconds, now) => {
  const before = wolves.get(master);
  const end = now + seconds * 1000;
  // A wolf that is already there recovers and stays longer.
  if (before && !before.isDead && before.region === master.region && before.region.beings.has(before)) {
    before.endFight();
    // A shorter cast can't cut the time: with 20 seconds left, a cast of 15 changes nothing.
    before.end = Math.max(before.end, end);
    return;
  }
  // Removes a wolf that is dead or was left in another region, so a master has one at a time.
  before?.region.beings.delete(before);
  const wolf = new Wolf(master, end);
  wolves.set(master, wolf);
  master.region.add(wolf);
};

import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import { type GoalRow, rewardGroup } from '../../../src/hud/adventure/goal-table.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goals } from '../../tables/adventure.ts';
import { zones } from '../../tables/zones.ts';
import { award } from '../characters/awards.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { belongings } from '../login/entering.ts';
import { give } from '../quests/payment.ts';
import { Undertaking } from '../quests/undertaking.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addTryout } from '../world/tryouts.ts';

const NOT_EARNED = addReason(10160, 'This reward has to be earned first.');

type Goal = Undertaking<GoalRow>;

/** What a character can reach in the zones that are open to him. */
class Goals {
  private open: Goal[] = [];
  private claimed = new Set<Goal>();
  private listener?: object;

  constructor(private readonly role: Role) {
    this.openNext();
  }

  hear(deed: string): void {
    for (const goal of this.open) goal.hear(deed);
  }

  /** Whoever comes back after a lost connection hears of all of them again. */
  live(now: number): void {
    const { player } = this.role;
    if (player !== this.listener) this.tellAll(now);
    for (const goal of this.open) if (goal.takeNews()) this.tell(goal, now);
  }

  tellAll(now: number): void {
    this.listener = this.role.player;
    for (const goal of this.open) this.tell(goal, now);
  }

  claim(id: string, player: Player): void {
    const goal = this.open.find(({ row }) => row.id === id);
    if (!goal?.isDone || this.claimed.has(goal)) refuse(NOT_EARNED);
    const { mapId, group, awards, specialAward, normalAward } = goal.row;
    this.claimed.add(goal);
    award(player, [awards, normalAward].flat());
    for (const [tempId = '', count] of specialAward) give(this.role, tempId, Number(count));
    if (group === rewardGroup.listAward) this.hear(`claimed ${mapId}`);
    if (this.claimed.size === this.open.length) this.openNext();
    this.live(Date.now());
  }

  /** He belongs to the other faction now: what he has done in its twin of a zone counts. */
  changeSides(): void {
    const rows = goals[factionOf(this.role.race) - 1]!;
    const twins = new Map(this.open.map((goal, i) => [goal, goal.turnTo(rows[i]!)]));
    this.claimed = new Set([...this.claimed].map((goal) => twins.get(goal)!));
    this.open = [...twins.values()];
    this.tellAll(Date.now());
  }

  get land(): string {
    return zones.find(({ id }) => id === `m${this.open.at(-1)?.row.mapId}`)?.name ?? '';
  }

  /** The work of one, by its id, or of the whole zone. */
  excuse(word: string): void {
    for (const goal of this.open) {
      if (goal.row.id === word || (word === 'zone' && goal.row.group === rewardGroup.listAward)) goal.excuse();
    }
  }

  private openNext(): void {
    const rows = goals[factionOf(this.role.race) - 1]!;
    const next = rows[this.open.length];
    const zone = rows.filter(({ mapId }) => mapId === next?.mapId).map((row) => new Undertaking(row, this.role));
    this.open.push(...zone);
    for (const goal of zone) this.tell(goal, Date.now());
  }

  private tell(goal: Goal, now: number): void {
    const news = goal.describe(now);
    const status = this.claimed.has(goal) ? TASK_STATUS.TASK_STATE_PASSED : news.status;
    this.role.player?.push(MsgId.S2C_612, { ...news, status });
  }
}

const goalsOf = oneForEach((role: Role) => new Goals(role));
belongings.adventure = (role) => goalsOf(role).land;

moments.isReady.add('goals', (role) => goalsOf(role).tellAll(Date.now()));
moments.changesRace.add('goals', (role, before) => {
  if (factionOf(before) !== factionOf(role.race)) goalsOf(role).changeSides();
});
moments.lives.add('goals', (role) => goalsOf(role).live(Date.now()));
moments.does.add('goals', (role, deed) => goalsOf(role).hear(deed));

on(MsgId.C2S_611, (player, { str }) => {
  goalsOf(player.role).claim(str, player);
  return { str };
});

addTryout(
  'goal',
  'Goal of the guide',
  'Its id, or "zone": all that the zone asks for is done',
  ({ role }, [word = 'zone']) => goalsOf(role).excuse(word),
);

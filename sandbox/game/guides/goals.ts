/*
 * Keeps each character's goals in the zones opened so far, counts deeds towards them and pays
 * their rewards. Deeds arrive through an event and ticks send what has changed, while a claim
 * pays, counts as a deed itself and opens the next zone once no open goal is left unclaimed. Open
 * goals stay in the order of the faction's table, and both the opening of zones and the change of
 * faction depend on that.
 */
import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import { type GoalRow, rewardGroup } from '../../../src/hud/adventure/goal-table.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goals } from '../../tables/adventure.ts';
import { zones } from '../../tables/zones.ts';
import { award } from '../characters/awards.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { characterData } from '../login/character-data.ts';
import { giveItems } from '../quests/rewards.ts';
import { TaskProgress } from '../quests/task-progress.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addWorldCommand } from '../world/gm-commands.ts';

const NOT_EARNED = addReason(10160, 'This reward has to be earned first.');

type Goal = TaskProgress<GoalRow>;

/** Goals of the adventure guide in the zones that are open to a character. */
class Goals {
  private openGoals: Goal[] = [];
  private claimed = new Set<Goal>();
  /**
   * The player that last got the full list; a different object means a new connection.
   */
  private listeningPlayer?: object;

  constructor(private readonly role: Role) {
    this.openNextZone();
  }

  countAction(deed: string): void {
    for (const goal of this.openGoals) goal.countDeed(deed);
  }

  /** Sends the goals that have changed. After a lost connection all goals are sent again. */
  live(now: number): void {
    const { player } = this.role;
    if (player !== this.listeningPlayer) this.sendAll(now);
    for (const goal of this.openGoals) if (goal.checkChanged()) this.sendGoal(goal, now);
  }

  sendAll(now: number): void {
    this.listeningPlayer = this.role.player;
    for (const goal of this.openGoals) this.sendGoal(goal, now);
  }

  claim(id: string, player: Player): void {
    const goal = this.openGoals.find(({ row }) => row.id === id);
    // Goals of zones that are not open yet are not found and get the same refusal as undone or
    // claimed ones.
    if (!goal?.isDone || this.claimed.has(goal)) refuse(NOT_EARNED);
    const { mapId, group, awards, specialAward, normalAward } = goal.row;
    this.claimed.add(goal);
    award(player, [awards, normalAward].flat());
    for (const [tempId = '', count] of specialAward) giveItems(this.role, tempId, Number(count));
    // Goals that count claims in this zone move on by this deed, so it has to come before the
    // changes are sent below.
    if (group === rewardGroup.listAward) this.countAction(`claimed ${mapId}`);
    // With seven goals open, the seventh claim makes the sizes equal and adds the next zone; the
    // set then lags behind again until all of those are claimed too.
    if (this.claimed.size === this.openGoals.length) this.openNextZone();
    this.live(Date.now());
  }

  /**
   * Called after a change of faction: replaces the goals by those of the new faction's zones, and keeps the progress.
   */
  changeFaction(): void {
    const rows = goals[factionOf(this.role.race) - 1]!;
    // Pairs goals by position, so the tables of both factions need matching rows at the same
    // index. The map keeps insertion order, which preserves the order of the open goals.
    const twins = new Map(this.openGoals.map((goal, i) => [goal, goal.copyFor(rows[i]!)]));
    // The set holds goal objects and not ids, so without this exchange the copies would count as
    // unclaimed and could be paid again.
    this.claimed = new Set([...this.claimed].map((goal) => twins.get(goal)!));
    this.openGoals = [...twins.values()];
    this.sendAll(Date.now());
  }

  get currentZoneName(): string {
    return zones.find(({ id }) => id === `m${this.openGoals.at(-1)?.row.mapId}`)?.name ?? '';
  }

  /** Completes a goal by its id, or with "zone" all goals that a zone's reward asks for. */
  completeByOrder(word: string): void {
    for (const goal of this.openGoals) {
      if (goal.row.id === word || (word === 'zone' && goal.row.group === rewardGroup.listAward))
        goal.completeByCommand();
    }
  }

  private openNextZone(): void {
    const rows = goals[factionOf(this.role.race) - 1]!;
    // The number of open goals is the index of the first row not yet opened: with 7 open, rows[7]
    // names the next zone. This needs the rows of a zone to stand together. After the last row it
    // is undefined, and no goals are added.
    const next = rows[this.openGoals.length];
    const zone = rows.filter(({ mapId }) => mapId === next?.mapId).map((row) => new TaskProgress(row, this.role));
    this.openGoals.push(...zone);
    for (const goal of zone) this.sendGoal(goal, Date.now());
  }

  private sendGoal(goal: Goal, now: number): void {
    const news = goal.describe(now);
    // The goal itself knows only its progress, so the claimed state is laid over its own status
    // here.
    const status = this.claimed.has(goal) ? TASK_STATUS.TASK_STATE_PASSED : news.status;
    this.role.player?.push(MsgId.S2C_612, { ...news, status });
  }
}

const goalsOf = oneForEach((role: Role) => new Goals(role));
characterData.adventure = (role) => goalsOf(role).currentZoneName;

characterEvents.becomesReady.add('goals', (role) => goalsOf(role).sendAll(Date.now()));
characterEvents.changesRace.add('goals', (role, before) => {
  // The role already has its new race here. A change within one faction keeps the goals as they
  // are.
  if (factionOf(before) !== factionOf(role.race)) goalsOf(role).changeFaction();
});
characterEvents.ticks.add('goals', (role) => goalsOf(role).live(Date.now()));
characterEvents.performsAction.add('goals', (role, deed) => goalsOf(role).countAction(deed));

on(MsgId.C2S_611, (player, { str }) => {
  goalsOf(player.role).claim(str, player);
  return { str };
});

addWorldCommand(
  'goal',
  'Goal of the guide',
  'Its id, or "zone": all that the zone asks for is done',
  ({ role }, [word = 'zone']) => goalsOf(role).completeByOrder(word),
);

/*
 * Rewards mentors for taking newcomers through heroic dungeons and raids. The end of a successful
 * run turns into deeds, which advance the mentor tasks, and into points, which are added to a
 * currency up to a weekly limit. While a run lasts, its ticks look for mentors who die while a
 * newcomer still stands. Deeds go out through the shared character event, so this code never
 * touches task progress for them.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { attributes } from '../../characters/attributes.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { DeathWatcher } from '../../dungeon/runs/death-watcher.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { on } from '../../server/handlers.ts';
import { tallyOf } from '../../server/tallies.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { mentorTasksOf } from './mentor.ts';
import { newcomersTo, possibleTraineesIn, traineesOf } from './trainees.ts';

/** Mentor points for each newcomer whom a mentor leads through a dungeon or raid, and the most points in a week. */
const POINTS_PER_TRAINEE = { dungeon: 50, raid: 100 };
const MAX_POINTS_PER_WEEK = 1000;
/** Level from which mentors get points only for raids. */
const RAID_ONLY_LEVEL = 60;

const pointsThisWeek = (role: Role) => tallyOf('mentor points', role, 'week');

/**
 * Cuts the gain to what is left of the week: at 970 points, a raid with one trainee brings 30
 * instead of 100. If nothing is left, neither currency nor tally changes and nothing is sent.
 */
function addPoints(role: Role, points: number): void {
  const tally = pointsThisWeek(role);
  const gain = Math.min(points, MAX_POINTS_PER_WEEK - tally.count);
  if (gain <= 0) return;
  // Has to precede sending, which reads the tally again.
  tally.count += gain;
  role.setAttributes(attributes({ net_youqingCoin: role.netData.getNumber(NET_ATT.net_youqingCoin) + gain }));
  sendPoints(role);
}

const describePoints = (role: Role) => ({ it1: pointsThisWeek(role).count, it2: MAX_POINTS_PER_WEEK });
const sendPoints = (role: Role) => role.player?.push(MsgId.S2C_1063, describePoints(role));

// Failed runs and those that aren't heroic bring neither deeds nor points. Each role inside is
// treated as a possible mentor in turn, so several can earn from the same run.
runEvents.ends.add('mentors', (run, isDone) => {
  if (!isDone || !run.place.isHeroic) return;
  for (const role of run.inside) {
    const learners = possibleTraineesIn(run);
    // Tasks also count before the character has an active mentor identity, as the client already shows them. Points
    // require an active identity.
    const newcomers = newcomersTo(role, learners);
    // One deed for each newcomer, with the newcomer's id in it, so that a task can tell different
    // newcomers apart.
    for (const { id } of newcomers) characterEvents.performsAction.tell(role, `led ${id}`);
    if (newcomers.length > 1) characterEvents.performsAction.tell(role, 'guided several');
    const trainees = traineesOf(role, learners);
    if (!trainees.length) continue;
    const { raid } = run.place;
    // Two trainees bring a mentor of level 59 100 points in a dungeon and 200 in a raid. From
    // level 60 the dungeon brings none.
    if (raid || role.record.lv < RAID_ONLY_LEVEL)
      addPoints(role, trainees.length * (raid ? POINTS_PER_TRAINEE.raid : POINTS_PER_TRAINEE.dungeon));
  }
});

/**
 * Each run has its own watcher, which keeps the deaths of different runs apart.
 */
const deathsIn = oneForEach((_run: Run) => new DeathWatcher());
runEvents.ticks.add('mentors', (run) => {
  if (!run.place.isHeroic) return;
  for (const { role } of deathsIn(run).newDeaths(run.players)) {
    // Members are matched by id and must still be alive. One such newcomer is enough for the deed.
    const stands = ({ id }: Role) => run.members.some((one) => one.id === id && !one.isDead);
    if (newcomersTo(role, possibleTraineesIn(run)).some(stands)) characterEvents.performsAction.tell(role, 'shielded');
  }
});

on(MsgId.C2S_1063, ({ role }) => describePoints(role));
on(MsgId.C2S_1061, (player, { str }) => {
  mentorTasksOf(player.role).claim(player, str);
  return { str };
});

const desc = 'An identity such as ds01, or one of its tasks, is done; "points" and how many he has earned this week';
addWorldCommand('mentor', 'Mentor', desc, ({ role }, [word = 'ds01', count]) => {
  if (word !== 'points') mentorTasksOf(role).completeByCommand(word);
  else {
    // Sets the weekly count only and leaves the currency alone. At 990, for example, the next
    // reward is cut to 10; an unreadable count becomes 0.
    pointsThisWeek(role).count = Number(count) || 0;
    sendPoints(role);
  }
});

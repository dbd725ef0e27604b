import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { hash, Random } from '../../../art/draw/random.ts';
import type { Mode } from '../../../tables/illusion-grounds.ts';
import { FLOORS } from '../../../tables/illusion-realm.ts';
import type { Role } from '../../characters/role.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import type { Climb } from '../../dungeon/rankings/climbers.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { type Person, people, somebody } from '../../social/people.ts';
import { seenOf } from '../../world/visitors.ts';
import { modeFor } from './teams.ts';

/** So many parties of people are ranked, and so many are in a list. */
const STRANGERS = 50;
const LISTED = 50;

/** The week that runs ends when it is settled, whatever the clock says. */
let end = endOfWeek();
/** What players have done in it, by mode and who they are. */
type Climbs = Map<Mode, Map<Role, Climb<Role>>>;
let climbs: Climbs = new Map();
atEndOf('week', 'illusion realm', () => {
  climbs = new Map();
  end = endOfWeek(end);
});

const byResult = (a: Climb<unknown>, b: Climb<unknown>): number => b.floor - a.floor || a.time - b.time;

export const climbsNow = (): Climbs => climbs;

/** The first of the party is whoever has led it. Of partners the originals are remembered. */
export function noteClimb(climbs: Climbs, mode: Mode, { party, ...result }: Climb<Role>): void {
  const climb = { ...result, party: party.map((role) => somebody(originalOf(role.id)) ?? role) };
  const known = climbs.get(mode) ?? new Map<Role, Climb<Role>>();
  climbs.set(mode, known);
  const before = known.get(party[0]!);
  if (!before || byResult(climb, before) < 0) known.set(party[0]!, climb);
}

/** How far one of those who live here has come alone. Each week he gets a little further than the level he has. */
function climbOf(mode: Mode, leader: Person): Omit<Climb<Person>, 'party'> {
  const random = new Random(`realm ${mode} ${leader.id} ${end}`);
  const passed = Math.min(1, Math.max(0, 1 - (end - svrTime()) / (7 * DAY)));
  const most = leader.lv * random.between(0.75, 1.05) - (mode > 1 ? 4 : 0);
  const floor = Math.min(FLOORS, Math.max(1, Math.round(most * (0.8 + 0.2 * passed))));
  const time = new Random(`${leader.id} ${mode} ${floor}`).between(0.6, mode > 1 ? 4.6 : 2.8) * MINUTE;
  return { floor, time: Math.round(time) };
}

export const floorOfPerson = (person: Person): number => climbOf(1, person).floor;

/** Everybody leads a party once, with others of about his level. */
function strangersIn(mode: Mode): Climb<Role>[] {
  const all = people().sort((a, b) => hash(a.id + mode) - hash(b.id + mode));
  return all.slice(0, STRANGERS).map((leader, i) => {
    // Of equal ones those who stand behind him: else the same few would go with everybody.
    const near = [...all.slice(i + 1), ...all.slice(0, i)].sort(
      (a, b) => Math.abs(a.lv - leader.lv) - Math.abs(b.lv - leader.lv),
    );
    return { ...climbOf(mode, leader), party: [leader, ...near.slice(0, mode - 1)].map(({ role }) => role) };
  });
}

function describe(role: Role) {
  const { playerMsg } = seenOf(role);
  const { id, name, lv, vocation, zhanli, touxiangId, chenghaoId: chengHaoId } = playerMsg!;
  return { id, name, lv, vocation, zhanli, touxiangId, chengHaoId };
}

on(MsgId.C2S_942, ({ role }, { it }) => {
  const mode = modeFor(it);
  const ranking = [...(climbs.get(mode)?.values() ?? []), ...strangersIn(mode)].sort(byResult);
  return {
    type: mode,
    myRank: ranking.findIndex(({ party }) => party[0] === role) + 1,
    DreamRankPlayer: ranking.slice(0, LISTED).map(({ floor, time, party }, i) => ({
      rank: i + 1,
      times: time,
      floor,
      playerInfo: party.map(describe),
      playerOtherInfo: party.map(seenOf),
    })),
  };
});

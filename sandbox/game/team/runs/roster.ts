import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import { currentRun } from '../../dungeon/runs/requests.ts';
import { distanceTo } from '../../dungeon/runs/roster.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { characterData } from '../../login/character-data.ts';
import { on } from '../../server/handlers.ts';
import type { Character } from '../../world/beings/characters.ts';
import { mentorPostsIn, possibleTraineesIn } from '../mentors/trainees.ts';
import { sendOffer } from './offers.ts';
import { raidTeamsOf } from './teams.ts';

/** Milliseconds between two updates of the member list. With thirty members, something changes all the time. */
const UPDATE_INTERVAL_MS = 1000;

function describe(run: Run, hearer: Role): PartialBody<Answers[330]> {
  const describeMember = (member: Character) => {
    const { id, name, vocation, lv } = member.role.record;
    const touxiangId = characterData.avatar(member.role);
    return {
      id,
      name,
      vocation,
      lv,
      touxiangId,
      dis: distanceTo(member, hearer, run),
      death: Number(member.isDead),
    };
  };
  return {
    leaderId: run.party.leader.id,
    daoshi: mentorPostsIn(possibleTraineesIn(run)),
    players: raidTeamsOf(run).map(({ kind, members }) => ({
      iszhuzhan: Number(kind === 'support'),
      teamGroup: members.map(describeMember),
    })),
  };
}

/** List of members that each player was last sent, and time of the next update. */
const updatesOf = oneForEach((_run: Run) => ({ told: new Map<Role, string>(), due: 0 }));

runEvents.ticks.add('raid roster', (run, now) => {
  const news = updatesOf(run);
  if (!run.place.raid || now < news.due) return;
  news.due = now + UPDATE_INTERVAL_MS;
  for (const role of run.inside) {
    const roster = describe(run, role);
    const text = JSON.stringify(roster);
    if (news.told.get(role) !== text) role.player?.push(MsgId.S2C_330, roster);
    news.told.set(role, text);
  }
});

/** Sends the list of members when the raid's view opens. An open offer of extra loot is then sent again, too. */
on(MsgId.C2S_330, ({ role }) => {
  queueMicrotask(() => sendOffer(role));
  return describe(currentRun(role), role);
});

import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { mentorPostsIn, possibleTraineesIn } from '../../team/mentors/trainees.ts';
import type { Character } from '../../world/beings/characters.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import type { Run } from './run.ts';

/** Values of `dis`: how far a member is from the player. */
const IS_NEAR = 0;
const IS_FAR = 1;
const IS_AWAY = 2;

export function distanceTo(member: Character, role: Role, run: Run): number {
  if (run.isAway(member.role)) return IS_AWAY;
  return playedCharacters.get(role)?.view.shows(member) ? IS_NEAR : IS_FAR;
}

/** Tells each player in a dungeon about the other members. In raids the members are grouped by teams. */
export class Roster {
  /** State of the members that each player was last sent. */
  private readonly told = new Map<Role, string>();

  constructor(private readonly run: Run) {}

  describe(role: Role, now: number): PartialBody<Answers[320]> {
    const { members, party } = this.run;
    return {
      players: members.map((member) => member.describe(now)),
      dis: members.map((member) => distanceTo(member, role, this.run)),
      leaderId: party.leader.id,
      floor: party.floor ?? 0,
      ischallenge: Number(party.isChallenge ?? false),
      daoshi: mentorPostsIn(possibleTraineesIn(this.run)),
    };
  }

  /** Sends the members if something has changed. A player who is alone gets nothing. */
  sendMembers(role: Role, now: number): void {
    const { members, place, messageIds: news } = this.run;
    if (members.length < 2 || place.raid) return;
    const state = members.map((one) => [distanceTo(one, role, this.run), one.isDead, one.strength.lv]).join();
    if (this.told.get(role) !== state) role.player?.push(news.members, this.describe(role, now));
    this.told.set(role, state);
  }
}

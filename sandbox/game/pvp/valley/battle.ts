import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Body, Given } from '../../../../src/net/bodies.ts';
import { type AnswerGiven, type AnswerId, MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { CAPTURED, type Owners, strongholds as places } from '../../../../src/world/travel/zone-map/strongholds.ts';
import { type BlessingName, blessings, camps, strongholds, valleyRules } from '../../../tables/battlegrounds.ts';
import { attributes } from '../../characters/attributes.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import { deedsOf } from '../../combat/figures.ts';
import { bring, leadOut, rememberPlace } from '../../dungeon/runs/outside.ts';
import { pick } from '../../items/luck.ts';
import { players } from '../../server/player.ts';
import { say } from '../../social/chat/say.ts';
import type { Character } from '../../world/beings/characters.ts';
import { liveClock } from '../../world/clock.ts';
import { type Keeper, parties, Region } from '../../world/region.ts';
import { placeOn } from '../../world/travel/maps.ts';
import { Visitor, visitors } from '../../world/visitors.ts';
import { ban } from './bans.ts';
import { Blessing } from './blessing.ts';
import { dismiss, FAREWELL } from './farewells.ts';
import { Flag } from './flag.ts';
import { BLUE, enemyOf, groupOf, RED, SIDES, type Side } from './sides.ts';
import { FALLEN, Soldier } from './soldier.ts';
import { type Squad, Troop } from './squad.ts';

export const VALLEY = 'fmxzc1001';

/** Milliseconds: in the camps, of the battle, and that all may stay when it is over. */
const CAMP = 20_000;
const LONGEST = 12 * MINUTE;
const STAY = 65_000;
/** Whoever has lost his connection is waited for. */
const PATIENCE = 2 * MINUTE;
const SECOND = 1000;
const NEWS = 2 * SECOND;
const CALL = 8 * SECOND;
const BLESSING = { pause: 90 * SECOND, first: 45 * SECOND, lasts: 30 };
/** The part of his health that comes back each second. */
const MENDED = 0.03;
/** From so many resources on a side is about to win. */
const NEARLY = 1400;

/** What a notice tells: it begins, something has appeared or was taken, a side is about to win. */
const NOTICE = { begins: 1, appears: 2, captured: CAPTURED, nearlyWon: 4 } as const;

const cellOf = ([x, y]: readonly [number, number]): Point => ({ x, y });
const campOf = (side: Side): Point => (side === RED ? camps.red : camps.blue);
/** Cells between two who wait there: each squad stands in a row, with its leader in the middle. */
const APART = 3;
/** 0, 1, −1, 2, −2 … */
const fromMiddle = (i: number): number => (i % 2 ? 1 : -1) * Math.ceil(i / 2);

/** What somebody has done there. */
interface Record {
  kills: number;
  deaths: number;
  flags: number;
  hurtCount: number;
  cureCount: number;
}

/** Whoever is told when a battle is over, and what has come of it. */
export interface Outcome {
  battle: Battle;
  role: Role;
  side: Side;
  /** 0: nobody has won. */
  winner: 0 | Side;
  /** He didn't wait for the end. */
  hasLeft: boolean;
  /** He has struck somebody, or healed, or raised a flag. */
  hasFought: boolean;
}

/** Two sides in the valley, until the last player has left it. */
export class Battle implements Keeper {
  readonly region: Region;
  readonly troops: readonly Troop[];
  readonly resources = { [RED]: 0, [BLUE]: 0 };
  /** Its fight begins, and ends at the latest. */
  readonly start: number;
  private end: number;
  private readonly isNearlyWon = new Set<Side>();
  private flags: Flag[];
  private found: Blessing[] = [];
  private nextBlessing: number;
  private nextSecond: number;
  private nextNews = 0;
  private nextCall: number;
  isOver = false;
  private winner: 0 | Side = 0;
  private readonly records = new Map<string, Record>();
  private readonly seats = new Map<string, Point>();
  /** Players who haven't left, and since when they are away. */
  private readonly present = new Map<Role, number | undefined>();

  constructor(
    sides: Readonly<{ [side in Side]: readonly Squad[] }>,
    private readonly onEnd: (outcome: Outcome) => void,
    clock = liveClock,
  ) {
    const { now } = clock;
    this.region = new Region(VALLEY, this, clock);
    this.start = now + CAMP;
    this.end = this.start + LONGEST;
    this.nextSecond = this.start + SECOND;
    this.nextBlessing = this.start + BLESSING.first;
    this.nextCall = this.start + CALL;
    this.region.refuge = { wait: FALLEN, of: ({ id }) => this.seats.get(id)! };
    this.flags = places.map((place) => new Flag(place, cellOf(strongholds[place.flag]), 0, this, this.region));
    for (const flag of this.flags) this.region.add(flag);
    this.troops = SIDES.flatMap((side) => sides[side].map((squad, row) => this.muster(squad, side, row)));
    for (const { side, squad } of this.troops) if (squad.player) this.admit(squad.player, side);
  }

  private muster(squad: Squad, side: Side, row: number): Troop {
    const fighters = squad.members.map((contender, i) => {
      const seat = this.seatFor(side, row, i);
      this.seats.set(contender.role.id, seat);
      if (contender.role === squad.player) return visitorOf(contender.role);
      const soldier = new Soldier(contender, side, seat, this.region);
      this.region.add(soldier);
      return soldier;
    });
    return new Troop(squad, side, fighters);
  }

  /** Where somebody stands in his camp, and gets up again. */
  private seatFor(side: Side, row: number, i: number): Point {
    const camp = campOf(side);
    const seat = { x: camp.x + APART * fromMiddle(i), y: camp.y + APART * fromMiddle(row) };
    return this.region.grid.isBlocked(seat.x, seat.y) ? camp : seat;
  }

  private admit(role: Role, side: Side): void {
    this.present.set(role, undefined);
    rememberPlace(role);
    if (visitorOf(role).isDead) visitorOf(role).setDead(false);
    dress(role, groupOf(side));
    const { x, y } = this.seats.get(role.id)!;
    bring(role, placeOn(VALLEY, x, y));
  }

  // As a keeper: nothing there leaves anything.

  get members(): readonly Character[] {
    return this.troops.flatMap(({ fighters }) => fighters);
  }

  get sides(): readonly (readonly Character[])[] {
    return this.troops.map(({ fighters }) => fighters);
  }

  isWorth = (): boolean => false;
  gearFrom = (): undefined => undefined;
  take = (): void => {};

  // Who is there

  has = (role: Role): boolean => this.present.has(role);

  private troopOf = (id: string): Troop | undefined =>
    this.troops.find(({ fighters }) => fighters.some((one) => one.id === id));

  sideOf = (role: Role): Side | undefined => this.troopOf(role.id)?.side;

  fighterOf = (role: Role): Character | undefined => this.members.find((one) => one.role === role);

  private recordOf(id: string): Record {
    const record = this.records.get(id) ?? { kills: 0, deaths: 0, flags: 0, hurtCount: 0, cureCount: 0 };
    this.records.set(id, record);
    return record;
  }

  /** What he has struck and healed: elsewhere he begins anew. */
  private noteDeeds(now: number): void {
    for (const one of this.members)
      if (one.region === this.region) Object.assign(this.recordOf(one.id), deedsOf(one, now));
  }

  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void {
    for (const { player } of this.present.keys()) player?.push(id, body);
  }

  // How it goes

  /** Tells whether it goes on. */
  live(now: number): boolean {
    for (const role of this.present.keys()) this.attend(role, now);
    if (now >= this.start && !this.isOver) this.fight(now);
    if (now >= this.nextNews) {
      this.nextNews = now + NEWS;
      this.push(MsgId.S2C_1162, this.describeScore(now));
    }
    if (this.isOver && now >= this.end) for (const role of this.present.keys()) this.release(role);
    if (this.present.size || (!this.isOver && this.troops.every(({ squad }) => !squad.player))) return true;
    this.region.beings.clear();
    return false;
  }

  private fight(now: number): void {
    for (const flag of this.flags) flag.watch(now);
    for (const troop of this.troops) troop.live(() => this.prospectOf(troop), now);
    if (now >= this.nextBlessing) this.bless(now);
    if (now >= this.nextCall) this.callOut(now);
    for (; now >= this.nextSecond; this.nextSecond += SECOND) this.count(now);
    const best = Math.max(this.resources[RED], this.resources[BLUE]);
    if (best >= valleyRules.resourceMax || now >= this.end) this.finish(now);
  }

  /** One of the strangers tells his side where he is going. */
  private callOut(now: number): void {
    this.nextCall = now + CALL;
    const { squad, aim } = pick(this.troops.filter((troop) => !troop.squad.player));
    if (!aim?.flag) return;
    const place = aim.flag.place.label.toLowerCase();
    const msg = aim.flag.isContested ? `Help at the ${place}!` : `To the ${place}!`;
    say(squad.members[0]!.role, { channel: CHANNEL_TAG.BATTLEFRONT, msg });
  }

  private prospectOf(troop: Troop) {
    const others = this.troops.filter((one) => one !== troop && one.side === troop.side);
    return { flags: this.flags, blessings: this.found, aims: others.flatMap(({ aim }) => aim ?? []) };
  }

  private count(now: number): void {
    this.noteDeeds(now);
    for (const { owner } of this.flags) if (owner) this.resources[owner]++;
    for (const one of this.members) {
      if (one.isDead || !hasBuff(one, blessings.heal.buff)) continue;
      const hp = Math.min(one.maxHp, Math.round(one.hp + MENDED * one.maxHp));
      one.change(attributes({ net_currHp: hp }));
    }
    for (const side of SIDES) {
      if (this.resources[side] < NEARLY || this.isNearlyWon.has(side)) continue;
      this.isNearlyWon.add(side);
      this.push(MsgId.S2C_1144, { type: NOTICE.nearlyWon, team: side, tempId: '' });
    }
    if (now < this.start + 2 * SECOND) this.push(MsgId.S2C_1144, { type: NOTICE.begins, team: 0, tempId: '' });
  }

  private bless(now: number): void {
    this.nextBlessing = now + BLESSING.pause;
    const free = (Object.keys(blessings) as BlessingName[]).filter((name) =>
      this.found.every(({ what }) => what !== name),
    );
    if (!free.length) return;
    const what = pick(free);
    const thing = new Blessing(
      what,
      cellOf(blessings[what].cell),
      (found, role) => this.strengthen(found, role),
      this.region,
    );
    this.found.push(thing);
    this.region.add(thing);
    this.push(MsgId.S2C_1144, { type: NOTICE.appears, tempId: thing.row.id, team: 0 });
  }

  private strengthen(blessing: Blessing, role: Role): void {
    const fighter = this.fighterOf(role);
    if (!fighter || !this.found.includes(blessing)) return;
    this.found = this.found.filter((one) => one !== blessing);
    this.region.beings.delete(blessing);
    giveBuff(fighter, blessings[blessing.what].buff, BLESSING.lasts);
    moments.does.tell(role, 'blessed in the valley');
  }

  // Flags

  /** To whoever sees it: elsewhere others raise theirs. */
  tellRaising(fighter: Character, begins: boolean): void {
    for (const sight of this.region.sights)
      if (!begins || sight.shows(fighter))
        sight.push(MsgId.S2C_1160, { intValue: Number(begins), strValue: fighter.id });
  }

  capture(flag: Flag, role: Role): void {
    const side = this.sideOf(role);
    if (!side || this.isOver || !this.flags.includes(flag)) return;
    flag.leaveAll();
    this.raise(flag, side);
    this.recordOf(role.id).flags++;
    moments.does.tell(role, 'raised a flag');
  }

  /** Another flag flies there. */
  raise(flag: Flag, side: Side): void {
    this.region.beings.delete(flag);
    const next = new Flag(flag.place, flag.cell, side, this, this.region);
    this.flags = this.flags.map((one) => (one === flag ? next : one));
    this.region.add(next);
    this.push(MsgId.S2C_1144, { type: NOTICE.captured, tempId: next.row.id, team: side });
  }

  /** By order. */
  raiseAt(tempId: string, side: Side): void {
    const flag = this.flags.find(({ place }) => place.tempIds.includes(tempId));
    if (flag) this.raise(flag, side);
  }

  get owners(): Owners {
    return Object.fromEntries(this.flags.map(({ place, owner }) => [place.field, owner])) as unknown as Owners;
  }

  // Whoever falls

  hearDefeat(loser: Character, killers: readonly Character[]): void {
    if (this.isOver) return;
    this.recordOf(loser.id).deaths++;
    const [best] = killers;
    if (!best) return;
    this.recordOf(best.id).kills++;
    moments.does.tell(best.role, 'felled somebody');
  }

  // What is told of it

  describeScore(now: number): Given<Body<'IntStrMsg'>> {
    const left = now < this.start ? now - this.start : this.isOver ? 0 : this.end - now;
    return { intValue: Math.ceil(left / SECOND), strValue: `${this.resources[RED]},${this.resources[BLUE]}` };
  }

  describe(now: number): Given<Body<'BattlefieldData'>> {
    return {
      battlefieldInfoList: this.troops.map(({ side, fighters }) => ({
        type: side,
        teamData: fighters.map((one) => {
          const { kills: killCount, deaths: deathCount, hurtCount, cureCount } = this.recordOf(one.id);
          const playerInfo = { playerMsg: one.describe(now).playerMsg };
          return { playerInfo, killCount, deathCount, hurtCount, cureCount };
        }),
      })),
    };
  }

  describePositions(now: number): Given<Body<'BattlefieldPosInfo'>> {
    const list = this.troops.flatMap(({ side, fighters }) =>
      fighters.map((one) => ({ type: side, playerInfo: { playerMsg: one.describe(now).playerMsg } })),
    );
    return { battlefieldPosInfoList: list };
  }

  killsOf = (role: Role): number => this.recordOf(role.id).kills;

  // How it ends

  finish(now: number): void {
    const [red, blue] = [this.resources[RED], this.resources[BLUE]];
    this.winner = red === blue ? 0 : red > blue ? RED : BLUE;
    this.isOver = true;
    this.end = now + STAY;
    this.noteDeeds(now);
    for (const flag of this.flags) flag.leaveAll();
    for (const one of this.members) if (one instanceof Soldier) this.region.beings.delete(one);
    for (const role of this.present.keys()) {
      this.tellEnd(role, this.winner);
      // Nobody strikes another who reads how it went.
      dress(role, groupOf(RED));
    }
  }

  private tellEnd(role: Role, winner: 0 | Side, hasLeft = false): void {
    const side = this.sideOf(role)!;
    const { kills, flags, hurtCount, cureCount } = this.recordOf(role.id);
    const hasFought = kills + flags + hurtCount + cureCount > 0;
    this.onEnd({ battle: this, role, side, winner, hasLeft, hasFought });
  }

  /** Whoever leaves early has lost. */
  release(role: Role): void {
    if (!this.forget(role)) return;
    leadOut(role);
  }

  forget(role: Role): boolean {
    if (!this.present.delete(role)) return false;
    if (!this.isOver) {
      ban(role);
      this.tellEnd(role, enemyOf(this.sideOf(role)!), true);
    }
    dress(role, 0);
    return true;
  }

  private attend(role: Role, now: number): void {
    const isConnected = role.player && players.has(role.player);
    const awaySince = isConnected ? undefined : (this.present.get(role) ?? now);
    if (role.place.mapId !== VALLEY) this.forget(role);
    else if (awaySince === undefined || now - awaySince <= PATIENCE) this.present.set(role, awaySince);
    else {
      if (!this.isOver) dismiss(role, FAREWELL.wasAway);
      this.release(role);
    }
  }
}

/** He has to know it before he sees anybody there. */
function dress(role: Role, group: number): void {
  const attrs = attributes({ net_group: group });
  role.become(attrs);
  role.player?.push(MsgId.S2C_11, { attrs });
}

function visitorOf(role: Role): Visitor {
  const visitor = visitors.get(role) ?? new Visitor(role);
  visitors.set(role, visitor);
  return visitor;
}

export const battles = new Set<Battle>();

export const battleOf = (role: Role): Battle | undefined => [...battles].find((battle) => battle.has(role));

parties.push((role, mapId) => (mapId === VALLEY ? battleOf(role)?.region : undefined));

moments.defeats.add('valley', ({ loser, killers }) => {
  const { keeper } = loser.region;
  if (keeper instanceof Battle) keeper.hearDefeat(loser, killers);
});

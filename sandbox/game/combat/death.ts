import { isDungeon } from '../../../src/core/constants/maps.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { attributes } from '../characters/attributes.ts';
import { hasSecondWind } from '../characters/gifts.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';
import type { Character } from '../world/beings/characters.ts';
import { placeOn } from '../world/travel/maps.ts';

const TOO_EARLY = addReason(10130, 'You need a moment until you can get up.');
const USED_UP = addReason(10131, 'You can get up here no more today.');

/** `type` of a way back to life. */
export const REVIVAL = { ENTRY: 1, HERE: 2, TOWN: 3 } as const;

/** Milliseconds until he can choose it, and until it happens by itself. */
const TIMES: Readonly<Record<number, { wait: number; auto: number }>> = {
  [REVIVAL.ENTRY]: { wait: 3000, auto: 60_000 },
  [REVIVAL.HERE]: { wait: 10_000, auto: 0 },
  [REVIVAL.TOWN]: { wait: 3000, auto: 60_000 },
};
/** Whose people have a second wind lies there so long. */
const BREATH = 1500;
/** So often a day he gets up where he lies. */
const A_DAY = 5;
/** He sees himself fall before it is noted here, and whoever is led asks once, when his own three seconds are over. */
const EARLY = 1000;

/** The death of a character whom somebody plays, and the ways back. */
export class Death {
  private diedAt = 0;
  /** The connection that knows of it. */
  private told?: Player;
  /** He has got up again in this fight. */
  private hasRisen = false;

  constructor(private readonly character: Character) {}

  /** He gets up again by himself, once in a fight. */
  willRise(now: number): boolean {
    const { isDead, role, fight } = this.character;
    return isDead && !this.hasRisen && hasSecondWind(role) && fight.isOn(now);
  }

  live(now: number): void {
    const { isDead, role, fight } = this.character;
    if (!isDead) {
      this.diedAt = 0;
      this.told = undefined;
      if (!fight.isOn(now)) this.hasRisen = false;
      return;
    }
    this.diedAt ||= now;
    if (this.willRise(now)) {
      if (now >= this.diedAt + BREATH) this.revive(REVIVAL.HERE, 0.5);
      return;
    }
    const ways = this.ways(now);
    if (this.told !== role.player) role.player?.push(MsgId.S2C_22, { type: 0, ways });
    this.told = role.player;
    const due = ways.find(({ type, auto }) => TIMES[type]!.auto && auto <= 0);
    if (!due) return;
    this.revive(due.type);
    role.player?.push(MsgId.S2C_22, { type: due.type });
  }

  /** He has chosen one of the ways. */
  choose(type: number, now: number): void {
    const way = this.ways(now).find((one) => one.type === type) ?? refuse(TOO_EARLY);
    if (way.wait > EARLY) refuse(TOO_EARLY);
    if (type === REVIVAL.HERE && !way.count) refuse(USED_UP);
    if (type === REVIVAL.HERE) this.used.count++;
    this.revive(type);
  }

  private get used() {
    return tallyOf('revival', this.character.role, 'day');
  }

  private ways(now: number) {
    const isInRun = isDungeon(this.character.region.mapId);
    const types = isInRun ? [REVIVAL.ENTRY] : [REVIVAL.HERE, REVIVAL.TOWN];
    const since = this.diedAt ? now - this.diedAt : 0;
    const rest = this.character.region.refuge?.wait;
    const timesOf = (type: number) => (rest ? { wait: rest, auto: rest } : TIMES[type]!);
    return types.map((type) => ({
      type,
      wait: Math.max(0, timesOf(type).wait - since),
      auto: timesOf(type).auto && timesOf(type).auto - since,
      count: type === REVIVAL.HERE ? A_DAY - this.used.count : 0,
    })) satisfies AnswerGiven<22>['ways'];
  }

  /** In town he has only half of his health. */
  private revive(type: number, part = type === REVIVAL.TOWN ? 0.5 : 1): void {
    const { character } = this;
    const { role, maxHp, region } = character;
    region.clock.soon(() => {
      this.hasRisen = true;
      character.change(attributes({ net_dead: 0, net_currHp: Math.ceil(maxHp * part) }));
      const refuge = region.refuge?.of(character);
      if (type !== REVIVAL.HERE) role.player?.push(MsgId.S2C_37, placeOn(region.mapId, refuge?.x, refuge?.y));
    });
  }
}

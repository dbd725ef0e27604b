import { isDungeon } from '../../../src/core/constants/maps.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { attributes } from '../characters/attributes.ts';
import { hasSecondWind } from '../characters/racial-abilities.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';
import type { Character } from '../world/beings/characters.ts';
import { arrivalPlace } from '../world/travel/maps.ts';

const TOO_EARLY = addReason(10130, 'You need a moment until you can get up.');
const NO_REVIVAL_LEFT = addReason(10131, 'You can get up here no more today.');

/** `type` in message 22: where a dead character revives. */
export const REVIVAL_TYPES = { ENTRY: 1, HERE: 2, TOWN: 3 } as const;

/**
 * Milliseconds until the player can choose a way to revive (`wait`), and until the character revives automatically
 * (`auto`; 0: never).
 */
const REVIVAL_TIMES: Readonly<Record<number, { wait: number; auto: number }>> = {
  [REVIVAL_TYPES.ENTRY]: { wait: 3000, auto: 60_000 },
  [REVIVAL_TYPES.HERE]: { wait: 10_000, auto: 0 },
  [REVIVAL_TYPES.TOWN]: { wait: 3000, auto: 60_000 },
};
/** Milliseconds until a character gets up by the race's second wind. */
const SECOND_WIND_MS = 1500;
/** Times a day that a character can revive on the spot. */
const REVIVALS_PER_DAY = 5;
/**
 * Milliseconds by which a request may come early. The client sees the death before the server notes the death, and
 * auto-battle sends only one request, after three seconds.
 */
const EARLY_TOLERANCE_MS = 1000;

/** Death of a player's character, and the ways to revive. */
export class Death {
  private diedAt = 0;
  /** Player who was last sent the ways to revive. A new login has another `Player`, to whom the ways are sent again. */
  private told?: Player;
  /** Whether the character has already revived in this fight. */
  private hasRevived = false;

  constructor(private readonly character: Character) {}

  /** Whether the character gets up without the player's choice: some races do so once in a fight. */
  willGetUp(now: number): boolean {
    const { isDead, role, fight } = this.character;
    return isDead && !this.hasRevived && hasSecondWind(role) && fight.isOn(now);
  }

  live(now: number): void {
    const { isDead, role, fight } = this.character;
    if (!isDead) {
      this.diedAt = 0;
      this.told = undefined;
      if (!fight.isOn(now)) this.hasRevived = false;
      return;
    }
    this.diedAt ||= now;
    if (this.willGetUp(now)) {
      if (now >= this.diedAt + SECOND_WIND_MS) this.revive(REVIVAL_TYPES.HERE, 0.5);
      return;
    }
    const options = this.ways(now);
    if (this.told !== role.player) role.player?.push(MsgId.S2C_22, { type: 0, ways: options });
    this.told = role.player;
    const due = options.find(({ type, auto }) => REVIVAL_TIMES[type]!.auto && auto <= 0);
    if (!due) return;
    this.revive(due.type);
    role.player?.push(MsgId.S2C_22, { type: due.type });
  }

  /** Revives the character in the way that the player has chosen. */
  chooseRevival(type: number, now: number): void {
    const way = this.ways(now).find((one) => one.type === type) ?? refuse(TOO_EARLY);
    if (way.wait > EARLY_TOLERANCE_MS) refuse(TOO_EARLY);
    if (type === REVIVAL_TYPES.HERE && !way.count) refuse(NO_REVIVAL_LEFT);
    if (type === REVIVAL_TYPES.HERE) this.revivalsToday.count++;
    this.revive(type);
  }

  private get revivalsToday() {
    return tallyOf('revival', this.character.role, 'day');
  }

  private ways(now: number) {
    const isInRun = isDungeon(this.character.region.mapId);
    const types = isInRun ? [REVIVAL_TYPES.ENTRY] : [REVIVAL_TYPES.HERE, REVIVAL_TYPES.TOWN];
    const since = this.diedAt ? now - this.diedAt : 0;
    const rest = this.character.region.revivePlace?.wait;
    const timesOf = (type: number) => (rest ? { wait: rest, auto: rest } : REVIVAL_TIMES[type]!);
    return types.map((type) => ({
      type,
      wait: Math.max(0, timesOf(type).wait - since),
      auto: timesOf(type).auto && timesOf(type).auto - since,
      count: type === REVIVAL_TYPES.HERE ? REVIVALS_PER_DAY - this.revivalsToday.count : 0,
    })) satisfies PartialAnswerBody<22>['ways'];
  }

  /** Revives the character. In town only half of the health is restored. */
  private revive(type: number, part = type === REVIVAL_TYPES.TOWN ? 0.5 : 1): void {
    const { character } = this;
    const { role, maxHp, region } = character;
    region.clock.runNext(() => {
      this.hasRevived = true;
      character.change(attributes({ net_dead: 0, net_currHp: Math.ceil(maxHp * part) }));
      const refuge = region.revivePlace?.of(character);
      if (type !== REVIVAL_TYPES.HERE)
        role.player?.push(MsgId.S2C_37, arrivalPlace(region.mapId, refuge?.x, refuge?.y));
    });
  }
}

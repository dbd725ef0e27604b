import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { guildLairs } from '../../../../tables/dungeons/lairs.ts';
import { TOLL } from '../../../../tables/dungeons/moves-lairs.ts';
import type { Role } from '../../../characters/role.ts';
import { hasBuff } from '../../../combat/buffs.ts';
import type { Party } from '../../../dungeon/party.ts';
import { Run } from '../../../dungeon/runs/run.ts';
import type { Item } from '../../../items/item.ts';
import { playedCharacters } from '../../../world/played-characters.ts';
import type { Guild } from '../guild.ts';
import { breakBars, type ChallengeRecord, challengeRecordOf, finishChallenge, unbrokenBars } from './boss-actions.ts';
import { GuildBoss } from './guild-boss.ts';

/** Milliseconds that a challenge lasts, and milliseconds in which the player can look at the result. */
const CHALLENGE_MS = 3 * MINUTE;
const RESULT_MS = 30_000;
/** Seconds that the player loses each time the buff "toll" appears. */
const TOLL_SECONDS = 5;
/** Milliseconds from the character's death to the end of the challenge, as some characters revive by themselves. */
const REVIVE_MS = 2000;

/** Challenge of a guild boss, whom a character fights alone. */
export class GuildBossRun extends Run {
  readonly boss: GuildBoss;
  private chestCount = 0;
  private readonly foundItems: Item[] = [];
  private diedAt = 0;
  private hasPaid = false;
  private readonly challenge: ChallengeRecord;

  constructor(party: Party, guild: Guild, now: number) {
    const lair = guildLairs.get(party.mapId)!;
    super(party, lair, now);
    this.end = now + CHALLENGE_MS;
    this.challenge = challengeRecordOf(this.role, guild, party.mapId);
    if (lair.hasEcho) this.region.affixes = new Set(['echo']);
    this.boss = new GuildBoss(lair, this.region, this.role.record.lv);
    this.region.add(this.boss);
  }

  private get role(): Role {
    return this.party.leader;
  }

  /** Always false: the boss can't be defeated in a challenge, and only the damage counts. */
  override get isWon(): boolean {
    return false;
  }

  describe(now: number): PartialBody<Answers[277]> {
    const surplusBoxNum = unbrokenBars(this.challenge.feat);
    return { boxNum: this.chestCount, surplusBoxNum, lefttime: Math.max(0, this.end - now) };
  }

  override live(now: number): boolean {
    if (!this.isOver) this.checkProgress(now);
    const goesOn = super.live(now);
    // Counts the damage of a character who has left before the time was up.
    if (!goesOn) this.countResult();
    return goesOn;
  }

  protected override finish(now: number): void {
    const { hunt, feat } = this.challenge;
    const wasFallen = hunt.isFallen;
    this.countResult();
    this.end = now + RESULT_MS;
    const self = playedCharacters.get(this.role);
    for (const being of this.region.beings) if (being !== self) this.region.beings.delete(being);
    if (self?.isDead) self.setDead(false);
    this.sendState(now);
    this.role.player?.push(MsgId.S2C_280, {
      harm: this.boss.harm,
      items: this.foundItems,
      left: RESULT_MS,
      surplusBoxNum: unbrokenBars(feat),
      isBeaten: !wasFallen && hunt.isFallen,
    });
  }

  private sendState(now: number, time = 0): void {
    this.role.player?.push(MsgId.S2C_277, { ...this.describe(now), time });
  }

  private checkProgress(now: number): void {
    const self = playedCharacters.get(this.role);
    this.collectChests(now);
    const pays = !!self && hasBuff(self, TOLL);
    if (pays && !this.hasPaid) {
      this.end -= TOLL_SECONDS * 1000;
      this.sendState(now, TOLL_SECONDS);
    }
    this.hasPaid = pays;
    if (!self?.isDead) this.diedAt = 0;
    else this.diedAt ||= now;
    if (this.diedAt && now >= this.diedAt + REVIVE_MS) this.end = now;
  }

  private collectChests(now: number): void {
    const { boxes, items } = breakBars(this.role, this.challenge.feat, this.boss.harm);
    if (!boxes) return;
    this.chestCount += boxes;
    for (const item of items) {
      const heap = this.foundItems.find(({ tempId }) => tempId === item.tempId);
      if (heap) heap.count += item.count;
      else this.foundItems.push(item);
    }
    this.sendState(now);
  }

  /** Counts the damage once, whatever has ended the challenge. */
  private countResult(): void {
    if (this.isOver) return;
    this.isOver = true;
    finishChallenge(this.role, this.challenge, this.boss.harm, this.chestCount);
  }
}

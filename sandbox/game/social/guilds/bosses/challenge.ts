import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { guildLairs } from '../../../../tables/dungeons/lairs.ts';
import { TOLL } from '../../../../tables/dungeons/moves-lairs.ts';
import type { Role } from '../../../characters/role.ts';
import { hasBuff } from '../../../combat/buffs.ts';
import type { Party } from '../../../dungeon/party.ts';
import { Run } from '../../../dungeon/runs/run.ts';
import type { Item } from '../../../items/goods.ts';
import { visitors } from '../../../world/visitors.ts';
import type { Guild } from '../guild.ts';
import { Champion } from './champion.ts';
import { type Bout, barsLeft, boutOf, breakBars, finishChallenge } from './deeds.ts';

/** Milliseconds that somebody has with a boss, and then to look at what it has brought. */
const LENGTH = 3 * MINUTE;
const STAY = 30_000;
/** Seconds that each toll takes off the clock. */
const PRICE = 5;
/** Whoever has fallen lies so long: some get up again by themselves. */
const LAST_BREATH = 2000;

/** Somebody alone with a boss of his guild. */
export class Challenge extends Run {
  readonly champion: Champion;
  private boxes = 0;
  private readonly found: Item[] = [];
  private fellAt = 0;
  private hasPaid = false;
  private readonly bout: Bout;

  constructor(party: Party, guild: Guild, now: number) {
    const lair = guildLairs.get(party.mapId)!;
    super(party, lair, now);
    this.end = now + LENGTH;
    this.bout = boutOf(this.role, guild, party.mapId);
    if (lair.hasEcho) this.region.affixes = new Set(['echo']);
    this.champion = new Champion(lair, this.region, this.role.record.lv);
    this.region.add(this.champion);
  }

  private get role(): Role {
    return this.party.leader;
  }

  /** Nobody ever fells him here. */
  override get isWon(): boolean {
    return false;
  }

  describe(now: number): Given<Answers[277]> {
    const surplusBoxNum = barsLeft(this.bout.feat);
    return { boxNum: this.boxes, surplusBoxNum, lefttime: Math.max(0, this.end - now) };
  }

  override live(now: number): boolean {
    if (!this.isOver) this.watch(now);
    const goesOn = super.live(now);
    // He has left before the time was up.
    if (!goesOn) this.reckon();
    return goesOn;
  }

  protected override finish(now: number): void {
    const { hunt, feat } = this.bout;
    const wasFallen = hunt.isFallen;
    this.reckon();
    this.end = now + STAY;
    const self = visitors.get(this.role);
    for (const being of this.region.beings) if (being !== self) this.region.beings.delete(being);
    if (self?.isDead) self.setDead(false);
    this.tell(now);
    this.role.player?.push(MsgId.S2C_280, {
      harm: this.champion.harm,
      items: this.found,
      left: STAY,
      surplusBoxNum: barsLeft(feat),
      isBeaten: !wasFallen && hunt.isFallen,
    });
  }

  private tell(now: number, time = 0): void {
    this.role.player?.push(MsgId.S2C_277, { ...this.describe(now), time });
  }

  private watch(now: number): void {
    const self = visitors.get(this.role);
    this.breakBars(now);
    const pays = !!self && hasBuff(self, TOLL);
    if (pays && !this.hasPaid) {
      this.end -= PRICE * 1000;
      this.tell(now, PRICE);
    }
    this.hasPaid = pays;
    if (!self?.isDead) this.fellAt = 0;
    else this.fellAt ||= now;
    if (this.fellAt && now >= this.fellAt + LAST_BREATH) this.end = now;
  }

  private breakBars(now: number): void {
    const { boxes, items } = breakBars(this.role, this.bout.feat, this.champion.harm);
    if (!boxes) return;
    this.boxes += boxes;
    for (const item of items) {
      const heap = this.found.find(({ tempId }) => tempId === item.tempId);
      if (heap) heap.count += item.count;
      else this.found.push(item);
    }
    this.tell(now);
  }

  /** Once, however it ends. */
  private reckon(): void {
    if (this.isOver) return;
    this.isOver = true;
    finishChallenge(this.role, this.bout, this.champion.harm, this.boxes);
  }
}

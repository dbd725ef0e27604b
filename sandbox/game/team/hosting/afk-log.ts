import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { type Event, noticesOf } from '../../../tables/afk.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { LORD } from '../../../tables/monsters.ts';
import type { AttributeValues } from '../../characters/attributes.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { classStrengthAt } from '../../combat/rules.ts';
import { isGear, rowOf } from '../../items/item.ts';
import type { AfkRecorder, Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { type FoundItem, storeFinds } from './finds.ts';

const MAX_ENTRIES = 100;
/** Milliseconds between two log entries of the same type, at least, so that a whole night fits into the log. */
const MIN_INTERVAL_MS: Partial<Record<Event, number>> = {
  boss: 45 * MINUTE,
  falls: 30 * MINUTE,
  finds: 40 * MINUTE,
};
/**
 * Milliseconds in which only one monster counts for quests and rewards. This way an hour of AFK time is worth about a
 * minute of play.
 */
const COUNTING_PERIOD_MS = 3 * MINUTE;

/** Returns all experience that a character has gained up to this level and progress. */
function totalExperience(lv: number, exp: number): number {
  let sum = exp;
  for (let level = 1; level < lv; level++) sum += classStrengthAt(0, level).maxExp;
  return sum;
}

/** Log and earnings of an AFK character. */
export class AfkLog implements AfkRecorder {
  /** Time that the next entries get. */
  time = 0;
  /** Milliseconds that GM commands have skipped for this character only. */
  private skippedMs = 0;
  private readonly sums = { money: 0, exp: 0, monsterNum: 0, bossNum: 0 };
  private readonly lines: { type: number; log: string }[] = [];
  private readonly lastEntries = new Map<Event, { times: number; at: number }>();
  private level: number;
  /** Bosses that have counted for quests and rewards, and periods in which a monster has counted. */
  private readonly counted = new Set<string>();
  /** Items from a calculated time, which are stored together at the end. */
  private collectedFinds?: FoundItem[];

  constructor(private readonly role: Role) {
    this.level = role.record.lv;
  }

  /** Adds an entry to the log. Each event has two sentences, which alternate. */
  addEntry(event: Event, ...words: readonly (string | number)[]): void {
    const { times, at } = this.lastEntries.get(event) ?? { times: 0, at: Number.NEGATIVE_INFINITY };
    const now = this.time + this.skippedMs;
    if (now < at + (MIN_INTERVAL_MS[event] ?? 0)) return;
    this.lastEntries.set(event, { times: times + 1, at: now });
    const line = { type: noticesOf(event)[times % 2]!, log: words.join('@') };
    this.lines.push(line);
    if (this.lines.length > MAX_ENTRIES) this.lines.shift();
    this.role.player?.push(MsgId.S2C_406, { list: [line] });
  }

  /** Lets time pass for this character only. */
  skipTime(time: number): void {
    this.skippedMs += time;
  }

  recordEarnings({ net_bind_money: money, net_exp: exp, net_lv: lv, net_spiritExp: spirit }: AttributeValues): void {
    const read = (key: number) => this.role.netData.getNumber(key);
    if (money !== undefined) this.sums.money += Math.max(0, Number(money) - read(NET_ATT.net_bind_money));
    if (exp === undefined) return;
    const before = read(NET_ATT.net_lv);
    const level = Number(lv ?? before);
    const gain = totalExperience(level, Number(exp)) - totalExperience(before, read(NET_ATT.net_exp));
    // After the last level, experience becomes Spirit.
    const more = spirit === undefined ? 0 : Number(spirit) - read(NET_ATT.net_spiritExp);
    this.sums.exp += Math.max(0, gain + more);
    if (level > this.level) this.addEntry('level', level);
    this.level = level;
  }

  /** Runs a calculation, and stores all items that were found in it at the end. */
  collectFinds(run: () => void): void {
    const heap: FoundItem[] = [];
    this.collectedFinds = heap;
    run();
    this.collectedFinds = undefined;
    storeFinds(this.role, heap);
  }

  recordFind(tempId: string, count: number): void {
    if (this.collectedFinds) this.collectedFinds.push([tempId, count]);
    else storeFinds(this.role, [[tempId, count]]);
    const row = isGear(tempId) ? rowOf(tempId) : undefined;
    if (row && row.quality >= GearQuality.EPIC) this.addEntry('finds', row.name);
  }

  hasDefeated = (lord: string): boolean => this.counted.has(lord);

  recordKill(monster: Monster, self: Character): void {
    const { id, mainType } = monster.row;
    const isLord = mainType === LORD;
    this.sums[isLord ? 'bossNum' : 'monsterNum']++;
    const occasion = isLord ? id : `${Math.floor((this.time + this.skippedMs) / COUNTING_PERIOD_MS)}`;
    if (this.counted.has(occasion)) return;
    this.counted.add(occasion);
    characterEvents.killsMonster.tell({ monster: isLord ? monster : monster.copyAtLevel(this.level), killers: [self] });
  }

  describe(): PartialAnswerBody<406> {
    return { list: this.lines };
  }

  /** Describes the earnings since the start, with the average for each minute. */
  describeSums(since: number): PartialAnswerBody<407> {
    const { money, exp } = this.sums;
    const minutes = Math.max(1, (this.time - since) / MINUTE);
    return { ...this.sums, moneyRate: Math.round(money / minutes), expRate: Math.round(exp / minutes) };
  }
}

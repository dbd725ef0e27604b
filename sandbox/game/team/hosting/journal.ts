import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { type AnswerGiven, MsgId } from '../../../../src/net/message-proto.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { type Event, noticesOf } from '../../../tables/hosting.ts';
import { LORD } from '../../../tables/monsters.ts';
import type { Values } from '../../characters/attributes.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { strengthOf } from '../../combat/rules.ts';
import { isGear, rowOf } from '../../items/goods.ts';
import type { AfkRecorder, Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { type Find, putAway } from './finds.ts';

const KEPT = 100;
/** Milliseconds until he tells of something like that again: a night is long. */
const MODESTY: Partial<Record<Event, number>> = {
  boss: 45 * MINUTE,
  falls: 30 * MINUTE,
  finds: 40 * MINUTE,
};
/** One monster in so many milliseconds counts: an hour of his is worth a minute of play, whatever he wears. */
const LESSON = 3 * MINUTE;

/** All that somebody has ever learned. */
function learnedBy(lv: number, exp: number): number {
  let sum = exp;
  for (let level = 1; level < lv; level++) sum += strengthOf(0, level).maxExp;
  return sum;
}

/** What somebody earns in the time in which he is left to himself, and what he tells of it. */
export class Journal implements AfkRecorder {
  /** Up to when he tells it. */
  time = 0;
  /** What has passed for him alone. */
  private ahead = 0;
  private readonly sums = { money: 0, exp: 0, monsterNum: 0, bossNum: 0 };
  private readonly lines: { type: number; log: string }[] = [];
  private readonly told = new Map<Event, { times: number; at: number }>();
  private level: number;
  /** Lords who have counted, and lessons in which somebody has. */
  private readonly counted = new Set<string>();
  /** What he has found while nobody looked isn't put away piece by piece. */
  private heap?: Find[];

  constructor(private readonly role: Role) {
    this.level = role.record.lv;
  }

  /** Each event has two sentences, which take turns. */
  note(event: Event, ...words: readonly (string | number)[]): void {
    const { times, at } = this.told.get(event) ?? { times: 0, at: Number.NEGATIVE_INFINITY };
    const now = this.time + this.ahead;
    if (now < at + (MODESTY[event] ?? 0)) return;
    this.told.set(event, { times: times + 1, at: now });
    const line = { type: noticesOf(event)[times % 2]!, log: words.join('@') };
    this.lines.push(line);
    if (this.lines.length > KEPT) this.lines.shift();
    this.role.player?.push(MsgId.S2C_406, { list: [line] });
  }

  /** So much time is to pass for him alone. */
  hasten(time: number): void {
    this.ahead += time;
  }

  recordEarnings({ net_bind_money: money, net_exp: exp, net_lv: lv, net_spiritExp: spirit }: Values): void {
    const read = (key: number) => this.role.netData.getNumber(key);
    if (money !== undefined) this.sums.money += Math.max(0, Number(money) - read(NET_ATT.net_bind_money));
    if (exp === undefined) return;
    const before = read(NET_ATT.net_lv);
    const level = Number(lv ?? before);
    const gain = learnedBy(level, Number(exp)) - learnedBy(before, read(NET_ATT.net_exp));
    // After the last level he learns something else.
    const more = spirit === undefined ? 0 : Number(spirit) - read(NET_ATT.net_spiritExp);
    this.sums.exp += Math.max(0, gain + more);
    if (level > this.level) this.note('level', level);
    this.level = level;
  }

  /** All of it has happened before anybody hears of it. */
  atOnce(run: () => void): void {
    const heap: Find[] = [];
    this.heap = heap;
    run();
    this.heap = undefined;
    putAway(this.role, heap);
  }

  finds(tempId: string, count: number): void {
    if (this.heap) this.heap.push([tempId, count]);
    else putAway(this.role, [[tempId, count]]);
    const row = isGear(tempId) ? rowOf(tempId) : undefined;
    if (row && row.quality >= GearQuality.EPIC) this.note('finds', row.name);
  }

  hasBeaten = (lord: string): boolean => this.counted.has(lord);

  fells(monster: Monster, self: Character): void {
    const { id, mainType } = monster.row;
    const isLord = mainType === LORD;
    this.sums[isLord ? 'bossNum' : 'monsterNum']++;
    const occasion = isLord ? id : `${Math.floor((this.time + this.ahead) / LESSON)}`;
    if (this.counted.has(occasion)) return;
    this.counted.add(occasion);
    moments.strikesDown.tell({ monster: isLord ? monster : monster.copyAtLevel(this.level), killers: [self] });
  }

  describe(): AnswerGiven<406> {
    return { list: this.lines };
  }

  /** With what a minute has brought since then. */
  describeSums(since: number): AnswerGiven<407> {
    const { money, exp } = this.sums;
    const minutes = Math.max(1, (this.time - since) / MINUTE);
    return { ...this.sums, moneyRate: Math.round(money / minutes), expRate: Math.round(exp / minutes) };
  }
}

import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { chestHours, reckonChest } from '../../../../src/team/realm/chest.ts';
import type { Amount } from '../../../../src/team/realm/tables.ts';
import { isMode, MODES, type Mode } from '../../../tables/illusion-grounds.ts';
import { awardsOn, FLOORS, speedOn } from '../../../tables/illusion-realm.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NOT_YET = addReason(11820, 'The chest is still filling.');

/** The floor of the mirror before that opens one. */
const KEY = 5;

const speedOf = (mode: number, floor: number): readonly Amount[] => (isMode(mode) ? speedOn(mode, floor) : []);

/** How far somebody has come, and his chest. */
class Progress {
  private readonly highest = new Map<Mode, number>(MODES.map((mode) => [mode, 0]));
  /** Since when the chest fills, and when it can be claimed. It begins with his first floor. */
  private from = 0;
  private due = 0;

  constructor(private readonly role: Role) {}

  floorOf(mode: Mode): number {
    return this.highest.get(mode)!;
  }

  get best(): number {
    return Math.max(...this.highest.values());
  }

  isOpen(mode: Mode): boolean {
    const before = MODES[MODES.indexOf(mode) - 1];
    return !before || this.floorOf(before) >= KEY;
  }

  /** Whoever hasn't cleared anything would have to wait a whole day from now on. */
  describe(): Required<Given<Answers[941]>> & { modes: { type: number; floor: number }[] } {
    const now = svrTime();
    const [boxFrom, boxTime] = this.best ? [this.from, this.due] : [now, now + DAY];
    return { boxFrom, boxTime, modes: Array.from(this.highest, ([type, floor]) => ({ type, floor })) };
  }

  tell(): void {
    this.role.player?.push(MsgId.S2C_941, this.describe());
  }

  /** A floor was cleared: the first time it brings something. */
  clear(mode: Mode, floor: number): void {
    if (floor <= this.floorOf(mode)) return;
    this.reach(mode, floor);
    bagsOf(this.role).change((draft) => {
      for (const [item, count] of awardsOn(mode, floor)) draft.earn(this.role, item, count);
    });
  }

  reach(mode: Mode, floor: number): void {
    if (!this.best) [this.from, this.due] = [svrTime(), svrTime() + DAY];
    this.highest.set(mode, Math.min(FLOORS, Math.max(0, Math.floor(floor))));
  }

  /** It is as full as it gets, and has waited long enough. */
  fill(): void {
    if (!this.best) this.reach(1, 1);
    this.due = svrTime();
    this.from = this.due - chestHours(this.describe()) * HOUR;
  }

  /** Gives him what lies in the chest, which begins anew. */
  claim(): readonly Amount[] {
    const now = svrTime();
    const panel = this.describe();
    const found = reckonChest(panel, speedOf, now).filter(([, count]) => count > 0);
    if (panel.boxTime > now || !found.length) refuse(NOT_YET);
    bagsOf(this.role).change((draft) => {
      for (const [item, count] of found) draft.earn(this.role, item, count);
    });
    [this.from, this.due] = [now, now + DAY];
    return found;
  }
}

export const realmOf = oneForEach((role: Role) => new Progress(role));

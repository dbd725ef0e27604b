import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { chestContent, chestHours } from '../../../../src/team/realm/chest.ts';
import type { Amount } from '../../../../src/team/realm/tables.ts';
import { isMode, MODES, type Mode } from '../../../tables/illusion-grounds.ts';
import { awardsOn, FLOOR_COUNT, speedOn } from '../../../tables/illusion-realm.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NOT_YET = addReason(11820, 'The chest is still filling.');

/** Floor that must be cleared in one mirror to unlock the next mirror. */
const UNLOCKING_FLOOR = 5;

const speedOf = (mode: number, floor: number): readonly Amount[] => (isMode(mode) ? speedOn(mode, floor) : []);

/** Highest floors of a character in the Illusion Realm, and the character's chest there. */
class RealmProgress {
  private readonly highest = new Map<Mode, number>(MODES.map((mode) => [mode, 0]));
  /**
   * Time from which the chest has been filling, and time from which the chest can be claimed. Both are 0 before the
   * first cleared floor.
   */
  private fillsSince = 0;
  private claimableAt = 0;

  constructor(private readonly role: Role) {}

  floorOf(mode: Mode): number {
    return this.highest.get(mode)!;
  }

  get best(): number {
    return Math.max(...this.highest.values());
  }

  isUnlocked(mode: Mode): boolean {
    const before = MODES[MODES.indexOf(mode) - 1];
    return !before || this.floorOf(before) >= UNLOCKING_FLOOR;
  }

  /**
   * Describes the chest and the highest floors. Without any cleared floor, the chest shows the full waiting time of a
   * day.
   */
  describe(): Required<PartialBody<Answers[941]>> & { modes: { type: number; floor: number }[] } {
    const now = svrTime();
    const [boxFrom, boxTime] = this.best ? [this.fillsSince, this.claimableAt] : [now, now + DAY];
    return { boxFrom, boxTime, modes: Array.from(this.highest, ([type, floor]) => ({ type, floor })) };
  }

  sendProgress(): void {
    this.role.player?.push(MsgId.S2C_941, this.describe());
  }

  /** Records a cleared floor. The first time, the character gets the floor's reward. */
  handleCleared(mode: Mode, floor: number): void {
    if (floor <= this.floorOf(mode)) return;
    this.setHighestFloor(mode, floor);
    bagsOf(this.role).change((draft) => {
      for (const [item, count] of awardsOn(mode, floor)) draft.earn(this.role, item, count);
    });
  }

  setHighestFloor(mode: Mode, floor: number): void {
    if (!this.best) [this.fillsSince, this.claimableAt] = [svrTime(), svrTime() + DAY];
    this.highest.set(mode, Math.min(FLOOR_COUNT, Math.max(0, Math.floor(floor))));
  }

  /** Fills the chest by GM command, so that it can be claimed at once. */
  fillChest(): void {
    if (!this.best) this.setHighestFloor(1, 1);
    this.claimableAt = svrTime();
    this.fillsSince = this.claimableAt - chestHours(this.describe()) * HOUR;
  }

  /** Gives the character the content of the chest. After that, the chest starts to fill again. */
  claimChest(): readonly Amount[] {
    const now = svrTime();
    const panel = this.describe();
    const found = chestContent(panel, speedOf, now).filter(([, count]) => count > 0);
    if (panel.boxTime > now || !found.length) refuse(NOT_YET);
    bagsOf(this.role).change((draft) => {
      for (const [item, count] of found) draft.earn(this.role, item, count);
    });
    [this.fillsSince, this.claimableAt] = [now, now + DAY];
    return found;
  }
}

export const realmProgressOf = oneForEach((role: Role) => new RealmProgress(role));

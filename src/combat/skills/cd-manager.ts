import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';

/** Keeps the cooldowns of items by group, and which skills the server has made ready early. */
export class CDManager extends Singleton {
  /** When each cooldown ends, on the server's clock. */
  private readonly ends = new Map<string, number>();
  private readonly resets = new Set<number>();

  setCd(key: string, ms: number): void {
    this.ends.set(key, SvrTimeUtils.getSvrTime() + ms);
  }

  isEnd(key: string): boolean {
    return this.getLeftTime(key) === 0;
  }

  getLeftTime(key: string): number {
    return Math.max((this.ends.get(key) ?? 0) - SvrTimeUtils.getSvrTime(), 0);
  }

  /** Called when the server has ended the cooldown of a skill early. */
  markCDReset(skillId: number): void {
    this.resets.add(skillId);
  }

  cdIsReseted(skillId: number): boolean {
    return this.resets.has(skillId);
  }

  clearCDReset(skillId: number): void {
    this.resets.delete(skillId);
  }
}

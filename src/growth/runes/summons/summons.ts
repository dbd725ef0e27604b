import { Singleton } from '../../../core/start/singleton';
import { getFuWenConstVal } from '../../../core/tables/queries/screens';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest } from '../../../net/send-request';
import type { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { type RuneRow, runeTable } from '../rune-table';
import { type PayWay, type RunePoolRow, runePoolTable, type SummonRuleRow } from '../summon-tables';

/**
 * Number that applies to all summons. "epic", for example, is the number of summons within which an epic rune is
 * certain.
 */
export const summonRule = (key: SummonRuleRow['key']): number => Number(getFuWenConstVal(key));

/** Pools of a class, from the lowest quality on. */
export const runePoolsOfClass = (vocation: number): Readonly<RunePoolRow>[] =>
  runePoolTable.all().filter((pool) => pool.vocation === vocation);

/** Button (or the view around it) that looks busy until the answer comes. */
export type BusyTarget = Pick<Button, 'busy' | 'isValid'>;

export interface SummonedRune {
  row: Readonly<RuneRow>;
  /** Number of fragments into which the rune was turned, as the player didn't need it. 0: he has got the rune. */
  fragments: number;
}

const emptySummonsInfo: Body<'FuWenChouJiangInfo'> = {
  free: 0,
  video: 0,
  gold: 0,
  today: 0,
  epicIn: 0,
  legendIn: 0,
  vocation: 0,
  resetTime: 0,
  prizeId: '',
  endTime: 0,
};

/** The player's summons today and in the current pool, as last sent by the server. */
export class Summons extends Singleton {
  info = emptySummonsInfo;
  /** Number of summons today before a request whose answer was lost; infinite if there is none. */
  private summonsBeforeLostAnswer = Number.POSITIVE_INFINITY;

  requestInfo(): void {
    NetClient.sendMsg(MsgId.C2S_981);
  }

  setInfo(info: Body<'FuWenChouJiangInfo'>): void {
    this.info = info;
    RedPointManager.freeFuWenCallCount = info.free;
    RedPointManager.freeVideoCallCount = info.video;
    if (info.today > this.summonsBeforeLostAnswer) MsgManager.showText('Your summoned runes are in your bag');
    this.summonsBeforeLostAnswer = Number.POSITIVE_INFINITY;
  }

  /** Summons runes. `done` gets them in an order with the best one last. */
  summon(button: BusyTarget, count: 1 | 10, way: PayWay, done: (won: readonly SummonedRune[]) => void): void {
    const { today } = this.info;
    const show = ({ list }: Body<'FuWenChouJiangRes'>) => {
      const won = list.flatMap(({ tempId, count: left }): SummonedRune[] => {
        const row = runeTable.get(tempId);
        return row ? [{ row, fragments: left > 1 ? left : 0 }] : [];
      });
      const best = Math.max(...won.map(({ row }) => row.quality));
      const last = won.findLast(({ row }) => row.quality === best)!;
      done([...won.filter((one) => one !== last), last]);
    };
    const body = { intValue: count, intValue2: way, strValue: '' };
    sendRequest(button, MsgId.C2S_982, body, show, undefined, () => {
      this.summonsBeforeLostAnswer = today;
    });
  }

  /** Chooses the class of the pool for this week. */
  choosePool(button: BusyTarget, vocation: number, done: () => void): void {
    sendRequest(button, MsgId.C2S_982, { intValue: 0, intValue2: 0, strValue: `${vocation}` }, done);
  }
}

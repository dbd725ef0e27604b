import { Singleton } from '../../../core/start/singleton';
import { getFuWenConstVal } from '../../../core/tables/queries/screens';
import { ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import type { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { type RuneRow, runeTable } from '../rune-table';
import { type PayWay, type PoolRow, poolTable, type RuleRow } from '../summon-tables';

/** A number that all summons follow, such as "epic": one comes for sure within so many. */
export const ruleOf = (key: RuleRow['key']): number => Number(getFuWenConstVal(key));

/** From the plainest on. */
export const poolsOf = (vocation: number): Readonly<PoolRow>[] =>
  poolTable.all().filter((pool) => pool.vocation === vocation);

/** Who waits for the answer: the button that was tapped, or the view round it. */
export type Pressed = Pick<Button, 'busy' | 'isValid'>;

export interface Won {
  row: Readonly<RuneRow>;
  /** Nobody needed it: it has become so many. */
  fragments: number;
}

const empty: Body<'FuWenChouJiangInfo'> = {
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

/** Where the player stands with his summons, as the server has told it last. */
export class Summons extends Singleton {
  info = empty;
  /** Summons up to then, when an answer was lost with the connection. */
  private doubt = Number.POSITIVE_INFINITY;

  ask(): void {
    NetClient.sendMsg(MsgId.C2S_981);
  }

  keep(info: Body<'FuWenChouJiangInfo'>): void {
    this.info = info;
    RedPointManager.freeFuWenCallCount = info.free;
    RedPointManager.freeVideoCallCount = info.video;
    if (info.today > this.doubt) MsgManager.showText('Your summoned runes are in your bag');
    this.doubt = Number.POSITIVE_INFINITY;
  }

  /** The best one comes last. */
  summon(button: Pressed, count: 1 | 10, way: PayWay, done: (won: readonly Won[]) => void): void {
    const { today } = this.info;
    const show = ({ list }: Body<'FuWenChouJiangRes'>) => {
      const won = list.flatMap(({ tempId, count: left }): Won[] => {
        const row = runeTable.get(tempId);
        return row ? [{ row, fragments: left > 1 ? left : 0 }] : [];
      });
      const best = Math.max(...won.map(({ row }) => row.quality));
      const last = won.findLast(({ row }) => row.quality === best)!;
      done([...won.filter((one) => one !== last), last]);
    };
    const body = { intValue: count, intValue2: way, strValue: '' };
    ask(button, MsgId.C2S_982, body, show, undefined, () => {
      this.doubt = today;
    });
  }

  /** His class of the week. */
  choose(button: Pressed, vocation: number, done: () => void): void {
    ask(button, MsgId.C2S_982, { intValue: 0, intValue2: 0, strValue: `${vocation}` }, done);
  }
}

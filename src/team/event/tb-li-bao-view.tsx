/*
 * Lists the packs of both kinds below the bell strip and starts their purchase. `refresh` requests
 * each kind and draws the stored packs meanwhile; every answer makes the manager emit an update,
 * which draws the list again. Purchases take one of two ways, depending on the price and the
 * pack's table.
 */
import { FAKE_ITEM } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { growthServices } from '../../growth/services';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Label } from '../../ui/kit/label';
import { quotaText } from '../../ui/offers/limits';
import type { Pack } from '../../ui/offers/pack-row';
import { PackRows } from '../../ui/offers/pack-rows';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { BellStrip } from './bell-strip';
import { PackKind, packTables } from './tables';
import { type EventPack, TBActivityManager } from './tb-activity-manager';

/** Page of the event dialog with the packs, the free ones first. */
export class TBLiBaoView extends BaseView {
  private readonly packs = make(PackRows, {
    style: { flexGrow: 3 },
    onTake: ({ id, price }, button) => this.buyPack(id, price, button),
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    return [<BellStrip />, <Label look="heading" text="Welfare Pack" />, this.packs];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.TBLI_BAO_UPDATE] });
    // Requests the packs again after a reconnect, as their data may have changed while the
    // connection was down.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh());
  }

  override refresh(): void {
    const manager = TBActivityManager.getInstance();
    for (const kind of Object.values(PackKind)) manager.requestPacks(kind);
    this.draw();
  }

  private draw(): void {
    const packs = Object.values(PackKind).flatMap((kind) =>
      TBActivityManager.getInstance()
        .getLibaoInfoList(kind)
        .map((pack) => toPack(pack, kind === PackKind.MONEY)),
    );
    // Packs without a price count as 0 and come first. The sort is stable, so within both groups
    // money packs stay ahead of diamond packs. It reorders the new array from `flatMap`, not the
    // manager's lists.
    this.packs.packs = packs.sort((a, b) => Number(!!a.price) - Number(!!b.price));
  }

  private buyPack(id: string, price: string | undefined, button: Component): void {
    // Only a priced pack from the money table goes through the payment service. Diamond packs and
    // free packs of either kind are requested by id from the game server.
    if (price && packTables[PackKind.MONEY].get(id)) growthServices.buyPack(Number(id));
    else sendRequest(button, MsgId.C2S_1212, { str: id });
  }
}

function toPack({ row, buyCount: bought }: EventPack, isReal: boolean): Pack {
  const { id, name, items, price, formerPrice, limit } = row;
  // An empty sum becomes `undefined` for both kinds, which marks the pack as free when sorting and
  // buying. Only real-money sums are converted; diamond sums stay as the table has them.
  const write = (sum: string) => (isReal && sum ? ConfigManager.replaceHaiWaiPrice(Number(sum)) : sum || undefined);
  return {
    id,
    name,
    items,
    limit,
    bought,
    quota: quotaText(bought, limit),
    money: isReal ? undefined : FAKE_ITEM.GOLD,
    price: write(price),
    formerPrice: write(formerPrice),
  };
}

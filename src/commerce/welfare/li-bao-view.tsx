/*
 * Shows the packs of the day or the week, and lets the player buy them or claim the free ones.
 * Choosing a tab, or a new day, leads to showList, which restarts the countdown, empties the rows
 * and asks the server. The answer goes to showPacks, which joins the numbers of purchases to the
 * rows of the gift table. The index of the chosen tab decides which list is meant, and it is read
 * again at each step instead of being stored.
 */
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { type GiftRow, PackList } from '../../core/tables/packs';
import { timeUntilReset } from '../../core/time/periods';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { purchaseLimitText } from '../../ui/offers/limits';
import type { Pack } from '../../ui/offers/pack-row';
import { PackRows } from '../../ui/offers/pack-rows';
import { PopManager } from '../../ui/popups/pop-manager';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RechargeManager } from '../purchase/recharge-manager';
import { drawBakery } from './bakery';

/** Lists of packs, in the order of their tabs. */
const packLists = [PackList.DAY, PackList.WEEK] as const;
const BAKER_MODEL = 'pifu/human_harvest3';

/** Tab of the welfare dialog with packs that can be bought each day or each week. */
export class LiBaoView extends BaseView {
  private readonly baker = new UISpineComp();
  private readonly timer = make(TimerComp, { name: 'txtTime', look: 'nameTag', color: textColor.ink.text });
  private readonly words = make(Label, { look: 'title', color: textColor.ink.title });
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Day Pack', 'Week Pack'] });
  private readonly packs = make(PackRows, { onTake: ({ id, price }, button) => this.buyOrClaim(id, price, button) });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 18 };
    this.baker.node.position.set(530, 280);
    this.baker.node.scale.set(1.8);
    return [
      <Box style={{ height: 318 }}>
        <Scene makeDrawing={drawBakery} />
        {this.baker}
        <Column gap={10} style={{ position: 'absolute', left: 30, top: 76, width: 380 }}>
          {this.words}
          <Row gap={8}>
            <Icon icon="time" size={34} />
            {this.timer}
          </Row>
        </Column>
      </Box>,
      this.tabs,
      this.packs,
    ];
  };

  override onLoad(): void {
    this.baker.play(BAKER_MODEL, 'idle');
    this.tabs.bindSelectHandler(() => this.showList());
    // The old rows stay on screen until the answer arrives, because requestPacks doesn't clear
    // them as showList does.
    for (const event of [EventType.RECHARGE_SUCCESS, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.requestPacks());
    // A new day needs a new countdown as well as new numbers, so this goes through showList.
    this.on.addEvent(EventType.DAY_UPDATE, () => this.showList());
  }

  override refresh(): void {
    // Drawing is left to the handler bound in onLoad. An index below 0 would find no entry in
    // packLists, so it becomes 0, the day tab.
    this.tabs.selectIndexWithNotify(Math.max(0, this.tabs.selectIndex));
  }

  private get list(): (typeof packLists)[number] {
    // Index 0 gives DAY and 1 gives WEEK. The assertion holds as long as the tabs and packLists
    // have the same length and order.
    return packLists[this.tabs.selectIndex]!;
  }

  private showList(): void {
    this.timer.init('Reset in {0}', 'Reset in 00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    const isDaily = this.list === PackList.DAY;
    this.words.text = isDaily ? 'New packs every day' : 'New packs every week';
    this.timer.startTimer(timeUntilReset(isDaily ? 'day' : 'week'));
    // Removes the rows of the other list at once, so that they don't stand under the new heading
    // while the answer is on its way.
    this.packs.clear();
    this.requestPacks();
  }

  private requestPacks(): void {
    queryServer(this, MsgId.C2S_493, { it: this.list }, (answer) => this.showPacks(answer));
  }

  private showPacks(answer: Body<'GiftList'>): void {
    // The keys are pack ids as text, which is why the lookup below writes the row's id as a
    // string. A pack that the answer doesn't name counts as bought 0 times.
    const bought = new Map(answer.list.map(({ strValue, intValue }) => [strValue, intValue]));
    this.packs.packs = ConfigManager.getGiftByType(this.list, answer).map((row) =>
      packData(row, bought.get(`${row.id}`) ?? 0),
    );
  }

  private buyOrClaim(id: string, price: string | undefined, button: Component): void {
    // packData leaves the price undefined for a pack that costs 0, so a missing price means that
    // the pack is claimed, not bought.
    if (price) RechargeManager.sendRechargeById(id, null, button);
    else
      sendRequest(button, MsgId.C2S_497, { str: id }, () => {
        PopManager.showRewardPanel(ConfigManager.getGiftRewardById(id));
        this.requestPacks();
      });
  }
}

function packData({ id, name, itemId: items, price, oldPrice, limit }: Readonly<GiftRow>, bought: number): Pack {
  // A sum of 0 gives undefined instead of a price text. For the price this marks a free pack, and
  // for the old price it means that there is none to show.
  const write = (sum: number) => (sum ? ConfigManager.replaceHaiWaiPrice(sum) : undefined);
  return {
    id,
    name,
    items,
    limit,
    bought,
    quota: purchaseLimitText(bought, limit),
    price: write(price),
    formerPrice: write(oldPrice),
  };
}

import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { type GiftRow, PackList } from '../../core/tables/packs';
import { LanguageConst } from '../../core/texts/language-const';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { dressScroller } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { PackRow } from '../../ui/offers/pack-row';
import { PopManager } from '../../ui/popups/pop-manager';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RechargeManager } from '../purchase/recharge-manager';
import { restOf } from '../shops/periods';
import { bakery } from './bakery';

/** By their tabs. */
const lists = [PackList.DAY, PackList.WEEK] as const;
const BAKER = 'pifu/human_harvest3';

/** What can be had once a day or once a week. */
export class LiBaoView extends BaseView {
  private readonly baker = new UISpineComp();
  private readonly timer = make(TimerComp, { name: 'txtTime', look: 'nameTag', color: textColor.ink.text });
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Day Pack', 'Week Pack'] });
  private readonly rows = make(Column, { gap: 16 });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -12, marginTop: -6 },
    contentStyle: { flexDirection: 'column', padding: 12, paddingTop: 6 },
    children: this.rows,
  });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 18 };
    this.baker.node.position.set(530, 280);
    this.baker.node.scale.set(1.8);
    dressScroller(this.scroller, 'page');
    return [
      <Box style={{ height: 318 }}>
        <Scene makeDrawing={bakery} />
        {this.baker}
        <Column gap={10} style={{ position: 'absolute', left: 30, top: 76, width: 380 }}>
          <Label look="title" color={textColor.ink.title} text="Fresh every morning" />
          <Row gap={8}>
            <Icon icon="time" size={34} />
            {this.timer}
          </Row>
        </Column>
      </Box>,
      this.tabs,
      this.scroller,
    ];
  };

  override onLoad(): void {
    this.baker.play(BAKER, 'idle');
    this.tabs.bindSelectHandler(() => this.select());
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => this.ask());
    this.on.addEvent(EventType.DAY_UPDATE, () => this.select());
  }

  override refresh(): void {
    this.tabs.selectIndexWithNotify(Math.max(0, this.tabs.selectIndex));
  }

  private get list(): (typeof lists)[number] {
    return lists[this.tabs.selectIndex]!;
  }

  private select(): void {
    this.timer.init('Reset in {0}', 'Reset in 00:00:00', TimeDisplay.DISPLAY_D_OR_H);
    this.timer.startTimer(restOf(this.list === PackList.DAY ? 'day' : 'week'));
    this.rows.refill([]);
    this.scroller.scrollTo(0);
    this.ask();
  }

  private ask(): void {
    look(this, MsgId.C2S_493, { it: this.list }, (answer) => this.show(answer));
  }

  private show(answer: Body<'GiftList'>): void {
    const bought = new Map(answer.list.map(({ strValue, intValue }) => [strValue, intValue]));
    const packs = ConfigManager.getGiftByType(this.list, answer);
    this.rows.refill(packs.map((row) => this.makeRow(row, bought.get(`${row.id}`) ?? 0)));
  }

  private makeRow({ id, name, itemId: items, price, oldPrice, limit }: Readonly<GiftRow>, bought: number) {
    const write = (sum: number) => (sum ? ConfigManager.replaceHaiWaiPrice(sum) : undefined);
    const quota = limit < 0 ? '' : StringUtils.formatStr(LanguageConst.libaoLimitTxt, bought, limit);
    return (
      <PackRow
        pack={{ id, name, items, limit, bought, quota, price: write(price), formerPrice: write(oldPrice) }}
        onTake={(button) => (price ? RechargeManager.sendRechargeById(id, null, button) : this.take(id, button))}
      />
    );
  }

  private take(id: string, button: Component): void {
    ask(button, MsgId.C2S_497, { str: id }, () => {
      PopManager.showRewardPanel(ConfigManager.getGiftRewardById(id));
      this.ask();
    });
  }
}

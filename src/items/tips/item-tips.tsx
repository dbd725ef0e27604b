import { ArrayUtils } from '../../core/array-utils';
import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { lockOf } from '../../ui/dialogs/functions';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { BaseTips } from '../../ui/tips/base-tips';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { getItemConfigById } from '../model/item-rows';
import type { ItemInfo, KnownItem } from '../model/piece';
import type { GoodsRow } from '../model/rows';
import { CARD, useOne } from '../model/special-uses';
import { itemServices } from '../services';
import { ItemConsume } from '../widgets/item-consume';
import { ItemFacts, stackOf } from './item-facts';
import { TipHead, TipPanel, TipRule } from './tip-parts';

const { text, bad } = textColor.ink;
const WIDTH = 360;
/** Two buttons have little room. */
const CLOSE = { paddingLeft: 10, paddingRight: 10 };
/** Four to a row. */
const CONTENT = { size: 72, aRow: 4 };

/** What an item is, where to get it, and for what lies in the bag also what can be done with it. */
export class ItemTips extends BaseTips {
  override readonly isLong = true;

  override onLoad(): void {
    this.style = {};
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      const { tempId } = (this.dataSource?.tipsData ?? {}) as KnownItem;
      if (tempId && ids.has(tempId)) this.draw();
    });
  }

  protected override updateByDataSource(): void {
    this.draw();
  }

  private draw(): void {
    const { tipsData, showBtnsType } = this.dataSource ?? {};
    const item = tipsData as KnownItem | undefined;
    const row = item && getItemConfigById(item.tempId);
    if (!row) return;
    const held = showBtnsType === TipsBtnType.Bag ? stackOf(item) : undefined;
    const view = make(ScrollView, { style: { flexShrink: 1 } });
    view.children = [
      <ItemFacts item={item} />,
      effectOf(row),
      cardOf(row),
      timeLeft(held),
      costOf(row),
      contentsOf(row),
      waysTo(row),
    ];
    this.refill(
      <TipPanel width={WIDTH}>
        <Row>
          <TipHead item={held ?? item} below={row.mainTypeName} />
        </Row>
        {view}
        {held && row.canUse !== 0 && <Uses item={held} row={row} />}
      </TipPanel>,
    );
  }
}

const closeTip = (): void => void LayerManager.instance?.closeDlg(DialogName.TipsDlg);

function Uses({ item, row }: { item: ItemInfo; row: Readonly<GoodsRow> }) {
  const canBulk = item.count > 1 && row.canBatch !== 0 && !row.choice.length;
  const use = () => {
    closeTip();
    useOne(item, row);
  };
  const useMany = () => {
    closeTip();
    LayerManager.instance?.showDlg(DialogName.PiLiangUseItem, item);
  };
  return (
    <Row gap={12} style={{ marginTop: 8, marginHorizontal: 6 }}>
      {canBulk && <Button name="btnBulk" text="Bulk Use" grow={1} onTap={useMany} style={CLOSE} />}
      <Button name="btnUse" text="Use" look="primary" grow={1} onTap={use} style={CLOSE} />
    </Row>
  );
}

function effectOf({ tempId }: Readonly<GoodsRow>) {
  const effect = itemServices.runeEffect(tempId);
  if (!effect) return null;
  return (
    <Column gap={6}>
      <TipRule text="Rune Effect Preview:" />
      <Label color={text} text={effect} wrap style={{ marginHorizontal: 10 }} />
    </Column>
  );
}

/** A card for the collection is shown as the player has it. */
function cardOf({ tempId, mainType, xitongId }: Readonly<GoodsRow>) {
  const open = itemServices.cardOf(tempId);
  if (!open) return null;
  const show = () => {
    closeTip();
    open();
  };
  return (
    <Column gap={8} style={{ marginTop: 8, marginHorizontal: 10 }}>
      {mainType === CARD && (
        <Row justify="space-between">
          <Label look="small" color={text} text="Collection Stars:" />
          <Stars count={GlobalData.playerData.Cards.get(xitongId)?.star ?? 0} />
        </Row>
      )}
      <Button name="btnCard" size="small" text="View Card" onTap={show} />
    </Column>
  );
}

function timeLeft(item?: ItemInfo) {
  if (!item?.overTime) return null;
  const time = make(TimerComp, { ground: 'ink', align: 'left' });
  time.init('{0}', 'Expired');
  time.startTimer(item.overTime - SvrTimeUtils.svrCurTime);
  return (
    <Row gap={8} style={{ paddingHorizontal: 10 }}>
      <Label look="small" color={bad} text="Ends in" />
      {time}
    </Row>
  );
}

function costOf({ useCost }: Readonly<GoodsRow>) {
  if (!useCost.length) return null;
  const costs = useCost.map(([id = '', count]) => {
    const cost = make(ItemConsume, { style: {} });
    cost.init(id, Number(count));
    return cost;
  });
  return (
    <Row gap={12} style={{ marginTop: 8, paddingHorizontal: 10 }}>
      <Label look="small" color={text} text="Cost:" />
      <Column skin="sunk" gap={4} style={{ padding: 4, paddingHorizontal: 12 }}>
        {costs}
      </Column>
    </Row>
  );
}

/** What a box may hold. */
function contentsOf({ choice, holds = [] }: Readonly<GoodsRow>) {
  const things = [...choice, ...holds];
  if (!things.length) return null;
  return (
    <Column gap={8}>
      <TipRule text="May contain" />
      {ArrayUtils.splitArrayIntoFixedLength(things, CONTENT.aRow).map((items) => (
        <GiftCells
          size={CONTENT.size}
          justify="center"
          items={items.map(([tempId = '', count]) => [tempId, `${count}`])}
        />
      ))}
    </Column>
  );
}

/** The workshop begins with what is wanted of it. */
const isWorkshop = ([word, name]: readonly string[]): boolean => word === 'open' && name === DialogName.HeChengDlg;

/** Goes there for a thing. */
const go = (tempId: string, command: readonly string[]): void =>
  CmdUtils.doCmdOption(isWorkshop(command) ? [...command, tempId] : command);

/** Whoever reads already where a thing comes from goes there at once; of several ways he may choose. */
export function findItem(tempId: string): void {
  const [way, ...others] = getItemConfigById(tempId)?.ways ?? [];
  const command = way?.slice(1) ?? [];
  if (!way || others.length || lockOf(command) !== undefined) PopManager.showItemNotEnoughTip(tempId);
  else go(tempId, command);
}

/** Each leads there. */
export function waysTo({ tempId, ways }: Readonly<GoodsRow>, onGo = closeTip) {
  if (!ways.length) return null;
  return (
    <Column>
      <TipRule text="Get through:" />
      {ways.map(([name = '', ...command]) => {
        const lock = lockOf(command);
        return (
          <Row justify="space-between" style={{ height: 66, paddingHorizontal: 10 }}>
            <Label color={text} text={name} style={{ flexGrow: 1, flexShrink: 1 }} />
            <Button
              size="small"
              text="Go"
              active={lock === undefined}
              onRefuse={() => MsgManager.showText(lock ?? '')}
              onTap={() => {
                onGo();
                go(tempId, command);
              }}
            />
          </Row>
        );
      })}
    </Column>
  );
}

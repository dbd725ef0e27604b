/*
 * Builds the tooltip of an ordinary item and leads the player to the places where the item can be
 * had. Each draw reads the item's row and, for a tooltip opened from the bag, its current stack,
 * then asks one helper per section for content. A helper returns null when its section has nothing
 * to show, so the tooltip holds just the parts that apply. Buttons that lead elsewhere close the
 * tooltip before they act. The source list is shared with the popup for lacking items, which
 * passes its own way of closing.
 */
import { ArrayUtils } from '../../core/array-utils';
import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { unlockHint } from '../../ui/dialogs/features';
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
import { CARD_MAIN_TYPE, handleUseTap } from '../model/special-uses';
import { itemServices } from '../services';
import { ItemConsume } from '../widgets/item-consume';
import { findOwnStack, ItemFacts } from './item-facts';
import { TipHead, TipPanel, TipRule } from './tip-parts';

const { text, bad } = textColor.ink;
const TOOLTIP_WIDTH = 360;
/** Small padding, so that two buttons fit beside each other. */
const BUTTON_PADDING = { paddingLeft: 10, paddingRight: 10 };
/** Size of the cells with the content of a box, and their number per row. */
const CONTENT_CELLS = { size: 72, aRow: 4 };

/** Tooltip of an item that isn't gear: what it is, where to get it, and buttons to use it if it is in the bag. */
export class ItemTips extends BaseTips {
  override readonly isLong = true;

  override onLoad(): void {
    this.style = {};
    // An open tooltip redraws when its own item changes, so the number and the buttons stay
    // current. The empty object covers an event that arrives before the tooltip has data.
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
    // Without an item or a row the method stops here and leaves the present content as it is.
    if (!row) return;
    // The stack is looked up again on each draw, since the passed data may be out of date. Outside
    // the bag, or once the stack is gone, `held` is undefined: the time left and the use buttons
    // vanish, and the head falls back to the passed item.
    const held = showBtnsType === TipsBtnType.Bag ? findOwnStack(item) : undefined;
    const view = make(ScrollView, { style: { flexShrink: 1 } });
    view.children = [
      <ItemFacts item={item} />,
      runeEffect(row),
      cardButton(row),
      timeLeftLabel(held),
      useCostRow(row),
      boxContents(row),
      sourcesOf(row),
    ];
    // The head and the use buttons stand outside the scroll view and so stay in place while a long
    // text scrolls. The view may shrink to leave room for them.
    this.replaceChildren(
      <TipPanel width={TOOLTIP_WIDTH}>
        <Row>
          <TipHead item={held ?? item} below={row.mainTypeName} />
        </Row>
        {view}
        {held && row.canUse !== 0 && <UseButtons item={held} row={row} />}
      </TipPanel>,
    );
  }
}

const closeTip = (): void => void LayerManager.instance?.closeDlg(DialogName.TipsDlg);

function UseButtons({ item, row }: { item: ItemInfo; row: Readonly<GoodsRow> }) {
  // A stack of 9 with `canBatch` 1 and no choices gets "Bulk Use". A single item doesn't, nor does
  // a box with choices, whatever its count.
  const canBulk = item.count > 1 && row.canBatch !== 0 && !row.choice.length;
  // The tooltip closes first. In the other order, a tooltip opened while the use is handled would
  // be closed again at once.
  const use = () => {
    closeTip();
    handleUseTap(item, row);
  };
  const useMany = () => {
    closeTip();
    // The popup receives the stack as it was at the last draw and looks up the current one itself.
    LayerManager.instance?.showDlg(DialogName.PiLiangUseItem, item);
  };
  return (
    <Row gap={12} style={{ marginTop: 8, marginHorizontal: 6 }}>
      {canBulk && <Button name="btnBulk" text="Bulk Use" grow={1} onTap={useMany} style={BUTTON_PADDING} />}
      <Button name="btnUse" text="Use" look="primary" grow={1} onTap={use} style={BUTTON_PADDING} />
    </Row>
  );
}

function runeEffect({ tempId }: Readonly<GoodsRow>) {
  const effect = itemServices.runeEffect(tempId);
  // Without an effect the heading goes too, so no empty section remains.
  if (!effect) return null;
  return (
    <Column gap={6}>
      <TipRule text="Rune Effect Preview:" />
      <Label color={text} text={effect} wrap style={{ marginHorizontal: 10 }} />
    </Column>
  );
}

/** Button that opens the collection card of the item, with the stars that the player has reached. */
function cardButton({ tempId, mainType, xitongId }: Readonly<GoodsRow>) {
  // `cardOf` gives the function that opens the card, or nothing if the item has none. The button
  // depends on this alone; the row of stars needs the right `mainType` as well, and shows 0 stars
  // for a card the player doesn't have.
  const open = itemServices.cardOf(tempId);
  if (!open) return null;
  const show = () => {
    closeTip();
    open();
  };
  return (
    <Column gap={8} style={{ marginTop: 8, marginHorizontal: 10 }}>
      {mainType === CARD_MAIN_TYPE && (
        <Row justify="space-between">
          <Label look="small" color={text} text="Collection Stars:" />
          <Stars count={GlobalData.playerData.Cards.get(xitongId)?.star ?? 0} />
        </Row>
      )}
      <Button name="btnCard" size="small" text="View Card" onTap={show} />
    </Column>
  );
}

function timeLeftLabel(item?: ItemInfo) {
  // Items shown from outside the bag arrive here as undefined and get no time, even if their kind
  // can expire. A stack whose `overTime` is 0 or unset has no end to show.
  if (!item?.overTime) return null;
  const time = make(TimerComp, { ground: 'ink', align: 'left' });
  time.init('{0}', 'Expired');
  // The timer takes a remaining span, not an end time: an end at 1000 with the clock at 940 starts
  // it at 60.
  time.startTimer(item.overTime - SvrTimeUtils.svrCurTime);
  return (
    <Row gap={8} style={{ paddingHorizontal: 10 }}>
      <Label look="small" color={bad} text="Ends in" />
      {time}
    </Row>
  );
}

function useCostRow({ useCost }: Readonly<GoodsRow>) {
  if (!useCost.length) return null;
  // Each cost is a pair of item id and count. The count goes through `Number` because table rows
  // may hold it as text.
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

/** Items that a box may hold. */
function boxContents({ choice, holds = [] }: Readonly<GoodsRow>) {
  const things = [...choice, ...holds];
  if (!things.length) return null;
  return (
    <Column gap={8}>
      <TipRule text="May contain" />
      {ArrayUtils.splitArrayIntoFixedLength(things, CONTENT_CELLS.aRow).map((items) => (
        <GiftCells
          size={CONTENT_CELLS.size}
          justify="center"
          items={items.map(([tempId = '', count]) => [tempId, `${count}`])}
        />
      ))}
    </Column>
  );
}

/** Whether a command opens the crafting dialog. It takes the wanted item as its parameter. */
const isCraftingCommand = ([word, name]: readonly string[]): boolean =>
  word === 'open' && name === DialogName.HeChengDlg;

/** Runs the command that leads to a source of the item. */
const goToSource = (tempId: string, command: readonly string[]): void =>
  CmdUtils.doCmdOption(isCraftingCommand(command) ? [...command, tempId] : command);

/** Leads to the source of an item. If it has several, or the only one is locked, a popup lists them. */
export function openItemSource(tempId: string): void {
  // An unknown item and one without sources both leave `way` undefined and end in the popup.
  const [way, ...others] = getItemConfigById(tempId)?.ways ?? [];
  // A source begins with its display name and the command follows: ['Forge', 'open', 'X'] gives
  // ['open', 'X'].
  const command = way?.slice(1) ?? [];
  // The direct jump needs exactly one source and no unlock hint. The test for `way` comes first,
  // so an empty command is never run.
  if (!way || others.length || unlockHint(command) !== undefined) PopManager.showItemNotEnoughTip(tempId);
  else goToSource(tempId, command);
}

/** List of the sources of an item, each with a "Go" button. */
export function sourcesOf({ tempId, ways }: Readonly<GoodsRow>, onGo = closeTip) {
  if (!ways.length) return null;
  return (
    <Column>
      <TipRule text="Get through:" />
      {ways.map(([name = '', ...command]) => {
        // Undefined means that the source is open. Otherwise the hint turns the button inactive
        // and becomes the message for a tap on it.
        const lock = unlockHint(command);
        return (
          <Row justify="space-between" style={{ height: 66, paddingHorizontal: 10 }}>
            <Label color={text} text={name} style={{ flexGrow: 1, flexShrink: 1 }} />
            <Button
              size="small"
              text="Go"
              active={lock === undefined}
              onRefuse={() => MsgManager.showText(lock ?? '')}
              onTap={() => {
                // Closing comes before the command, so a dialog opened by the command isn't
                // affected by it.
                onGo();
                goToSource(tempId, command);
              }}
            />
          </Row>
        );
      })}
    </Column>
  );
}

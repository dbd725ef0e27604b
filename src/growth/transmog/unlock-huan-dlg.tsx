/*
 * Lets the player unlock one look by giving an item or a piece of gear plus transmog coins.
 * `refresh` receives the look, and `draw` derives everything else from it: the candidates in
 * `pieces`, the chosen `piece`, the price, the hints on where to get what is lacking, and the
 * figure. Events, a choice in the piece list and the end of a request all lead back to `draw`, so
 * it has to work at any time. `unlockLook` asks for confirmation, sends the request and closes the
 * popup on success.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { getCfgById, getEquipConfigById, getItemConfigById, getItemName } from '../../items/model/item-rows';
import { getAllItemInfoById, getRealItems } from '../../items/model/owned-items';
import { type ItemInfo, scoreOf } from '../../items/model/piece';
import { confirmGivingAway, isValuable } from '../../items/model/valuable-items';
import { openItemSource } from '../../items/tips/item-tips';
import { ItemCell, qualityOf } from '../../items/widgets/item-cell';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { MoneyConsume } from '../../ui/currencies/money-consume';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Fitting } from './fitting';
import { HuanhuaManager } from './huanhua-manager';
import { LookFigure } from './look-figure';
import { unlockingIds } from './look-rules';
import { type LookRow, lookTable, transmogCostTable } from './tables';

const TRANSMOG_COIN = NET_ATT.net_huanCoin;
const { pteEquipBag, pBag } = ItemIndex;
const { good, bad, muted } = textColor.vellum;

/** Popup for unlocking a look: how the character would look, and what it costs. The parameter is the id of the look. */
export class UnlockHuanDlg extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Set by `refresh`. Without a look, `draw` and the button handlers do nothing.
   */
  private look?: Readonly<LookRow>;
  /** Piece that the player will give for the look. */
  private piece?: ItemInfo;
  /**
   * Fields are initialized from top to bottom. The stage must come before the figure, which is
   * placed inside it, and the labels and buttons before the rows that contain them.
   */
  private readonly stage = make(Stage, { style: { height: 350, flexGrow: 0, flexBasis: 350, alignSelf: 'stretch' } });
  private readonly figure = LookFigure.create(this.stage.theatre.place);
  private readonly itemCell = make(ItemCell, { name: 'itemCell', size: 84 });
  private readonly txtName = make(Label, { look: 'heavy', fit: true });
  private readonly numRich = make(RichText, { name: 'numRich' });
  private readonly moneyConsume = make(MoneyConsume, { name: 'moneyConsume', style: {} });
  private readonly txtSource = make(Label, { look: 'caption', fit: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly btnWays = make(Button, {
    name: 'btnWays',
    text: 'Go',
    size: 'small',
    onTap: () => this.openSource(),
  });
  /** Source of the item. Shown while the player lacks it. */
  private readonly itemSource = (
    <Row gap={10} style={{ minHeight: 60 }}>
      <Label look="caption" color={muted} text="Get from:" />
      {[this.txtSource, this.btnWays]}
    </Row>
  );
  /** Source of the coins. Shown while the player has too few. */
  private readonly coinSource = (
    <Row gap={10}>
      <Label look="caption" color={muted} text="Get from:" />
      <Label look="caption" text="Monsters and bosses" />
    </Row>
  );
  private readonly btnSelect = make(Button, {
    name: 'btnSelect',
    text: 'Choose Gear',
    size: 'small',
    onTap: () => this.openPieceList(),
  });
  private readonly btnUnlock = make(Button, {
    name: 'btnUnlock',
    text: 'Unlock',
    look: 'primary',
    grow: 1,
    onTap: () => this.unlockLook(),
  });

  view = () => (
    <Popup title="Unlock Look" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingHorizontal: 24 }}>
      {this.stage}
      <Panel style={{ alignSelf: 'stretch', gap: 10 }}>
        <Row gap={6}>
          <Label look="caption" color={muted} text="Unlock will" />
          <Label look="caption" color={muted} text="Consume this item" />
        </Row>
        <Row gap={14}>
          {this.itemCell}
          <Column gap={2} grow={1}>
            {this.txtName}
            {this.numRich}
          </Column>
          {this.btnSelect}
        </Row>
        {this.itemSource}
        <Row justify="space-between" style={{ height: 48 }}>
          <Label look="caption" color={muted} text="Transmog coins" />
          {this.moneyConsume}
        </Row>
        {this.coinSource}
      </Panel>
      <Label look="small" color={muted} text="Equipped and locked items will not be consumed." />
      <Row style={{ alignSelf: 'stretch' }}>{this.btnUnlock}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Besides items and looks, the popup depends on the worn set, which dresses the figure, and on
    // money, which decides whether the button is active.
    drawnBy(this, () => this.draw(), {
      on: [EventType.ITEM_CHANGE, EventType.HUANHUA_DATA_UPDATE],
      attributes: [NET_ATT.net_lv, NET_ATT.net_usingEquipIndex],
      money: true,
    });
  }

  override refresh(id = ''): void {
    this.look = lookTable.get(id);
    // A piece chosen for an earlier look mustn't carry over. `draw` then picks the first
    // candidate.
    this.piece = undefined;
    this.draw();
  }

  /** Items that could unlock the look, the least valuable ones first. */
  private get pieces(): ItemInfo[] {
    const { look } = this;
    if (!look) return [];
    // Looks with an item take only that item from the bag. `tempIds` matters only when there is
    // none.
    if (look.itemId) return getAllItemInfoById(look.itemId, pBag, false);
    const score = (item: ItemInfo) => scoreOf({ item, row: getEquipConfigById(item.tempId)! });
    // Only the equipment bag is searched, and locked pieces are skipped. Valuable pieces go last
    // whatever their score: ordinary ones with scores 500 and 300 and a valuable one with 100 give
    // 300, 500, 100. The first is the default choice, so this order protects good gear.
    return getRealItems(pteEquipBag)
      .filter(({ tempId, isLock }) => isLock !== 1 && look.tempIds.includes(tempId))
      .sort((one, other) => Number(isValuable(one)) - Number(isValuable(other)) || score(one) - score(other));
  }

  private draw(): void {
    const { look, pieces } = this;
    // While the request runs, the popup keeps showing the piece that was sent, even if an item
    // event arrives first.
    if (!look || this.btnUnlock.busy) return;
    // The choice is looked up again by uuid, since the piece may have left the bag or been locked.
    // If so, the least valuable candidate replaces it.
    this.piece = pieces.find(({ uuid }) => uuid === this.piece?.uuid) ?? pieces[0];
    const id = this.piece?.tempId ?? unlockingIds(look)[0] ?? '';
    // Items come in stacks, so counts are added: stacks of 3 and 2 give 5. Each piece of gear
    // counts as one.
    const have = look.itemId ? pieces.reduce((sum, { count }) => sum + count, 0) : pieces.length;
    this.itemCell.init(this.piece ?? { tempId: id });
    // Without a fitting piece, the label names the kind of gear, because any piece in `tempIds`
    // would do and a single name would mislead.
    this.txtName.text = look.itemId || this.piece ? getItemName(id) : gearKindName(id);
    this.numRich.text = `<color=${have ? good : bad}>${have}</color>/1`;
    // The first slot of the look sets the price, and a slot without a row costs 0. This line has
    // to precede the uses of `isSatisfy` below, which depend on the price given here.
    this.moneyConsume.init(transmogCostTable.get(look.place[0]!)?.coin ?? 0, TRANSMOG_COIN);
    this.btnSelect.visible = !look.itemId && pieces.length > 1;
    this.txtSource.text = look.itemId ? (getItemConfigById(id)?.ways[0]?.[0] ?? '') : 'Monsters, bosses and chests';
    this.btnWays.visible = !!look.itemId;
    this.itemSource.visible = !have;
    this.coinSource.visible = !this.moneyConsume.isSatisfy;
    this.btnUnlock.active = have > 0 && this.moneyConsume.isSatisfy;
    this.btnUnlock.onRefuse = () => this.explainRefusal();
    this.drawFigure(look);
  }

  private drawFigure(look: Readonly<LookRow>): void {
    // A new fitting each time starts from the set in use, so the figure shows the worn gear with
    // just this look added in its first slot.
    const fitting = new Fitting();
    fitting.set = GlobalData.playerData.usingEquipIndex;
    const { figure } = fitting;
    figure.equipList[look.place[0]!] = { huanHEquipId: look.showEquipId, huanhuaId: look.huanHuaId };
    this.figure.showLooks(figure);
    const gear = getCfgById(look.showEquipId);
    this.stage.show({
      name: gear?.name ?? '',
      quality: qualityOf(gear?.quality ?? 0),
      state: 'locked',
      model: '',
      picture: '',
    });
  }

  private openPieceList(): void {
    LayerManager.instance?.showDlg(DialogName.SelectionHuanDlg, {
      list: this.pieces,
      most: 1,
      onOk: ([piece]: ItemInfo[]) => {
        // The list may answer after this popup has closed, or with nothing chosen. Otherwise
        // `draw` confirms the choice by its uuid.
        if (!this.isValid || !piece) return;
        this.piece = piece;
        this.draw();
      },
    });
  }

  private openSource(): void {
    if (this.look) openItemSource(this.look.itemId);
  }

  private explainRefusal(): void {
    const { look } = this;
    if (!look) return;
    // Coins are checked first: a player who lacks both coins and item hears only about the coins.
    if (!this.moneyConsume.isSatisfy) tellShort(priceOf(TRANSMOG_COIN, 1));
    else if (look.itemId) tellShort({ id: look.itemId });
    else MsgManager.showText(`You need ${gearKindName(unlockingIds(look)[0]!)}`);
  }

  private unlockLook(): void {
    // Both are held in constants, so the piece that is sent is the one the player confirmed, even
    // if a redraw changes `this.piece` while the question is open.
    const { look, piece } = this;
    if (!look || !piece) return;
    // Only a look unlocked by gear has to tell the server which piece to take.
    const uuid = look.itemId ? '' : piece.uuid;
    const done = () => {
      // The manager learns of the new look at once, without waiting for the next full list from
      // the server.
      HuanhuaManager.getInstance().updateLockHuanMap(look.huanHuaId);
      MsgManager.showText(`New look: ${getItemName(look.showEquipId)}`);
      this.close();
    };
    // Nothing is redrawn while a request is under way. Changes from that time are shown now.
    const redraw = () => this.draw();
    // Wrapped in a function, so that nothing is sent before `confirmGivingAway` calls it.
    const unlock = () => sendRequest(this.btnUnlock, MsgId.C2S_691, { id: look.huanHuaId, uuid }, done, redraw, redraw);
    confirmGivingAway(piece, 'Unlock it with', unlock);
  }
}

/** Kind of gear, "Epic gear: Head" for example, for looks that many pieces unlock. */
function gearKindName(tempId: string): string {
  // An id without a row gives an empty text. Otherwise `modelId` decides which of the two type
  // names follows the quality.
  const row = getEquipConfigById(tempId);
  if (!row) return '';
  const quality = LanguageConst.qualityName[row.quality] ?? '';
  return row.modelId ? `${quality} gear: ${row.equipType2}` : `${quality} gear: ${row.equipType1}`;
}

/** Opens the popup for unlocking a look, unless the player has the look already. */
export function openUnlocking(lookId: string): void {
  // The manager is asked at the moment of the tap, so a look unlocked since the caller was drawn
  // doesn't open the popup.
  if (HuanhuaManager.getInstance().isUnlocked(lookId)) MsgManager.showText('You already have this look');
  else LayerManager.instance?.showDlg(DialogName.UnlockHuanDlg, lookId);
}

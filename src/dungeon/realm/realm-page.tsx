/*
 * Shows the dungeons of the great realm together with the season, its chests, the weekly coins and
 * the buttons for a team. `open` first draws what `Realm` already holds and then requests the
 * season; a later progress message runs `drawDungeons` again. That method rebuilds `offers` and
 * hands an id to `chooseDungeon`, which sets the selection for shelf, window and button together.
 * The selection is kept as an id, because the offers are new objects after each drawing.
 */
import { EventType } from '../../core/events/event-type';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { IconButton } from '../../ui/kit/icon-button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { AffixSign } from '../affixes/affix-sign';
import { affixesOfSeason } from '../affixes/affixes';
import { ALL_SEASON_AFFIXES } from '../affixes/fuben-entry-dlg';
import { showDrops } from '../drops/show-drops';
import { createRoom } from '../hall/create-room';
import type { DungeonOffer } from '../hall/offers';
import { OwnPartyButton } from '../hall/own-party-button';
import { PlaceShelf } from '../hall/place-shelf';
import { PlaceWindow } from '../hall/place-window';
import { ownRooms } from '../rooms/room-kinds';
import { minLevelFor } from '../tables';
import { MiJingChengJiuView } from './mi-jing-cheng-jiu-view';
import { canEnter, Realm, type RealmDungeon } from './realm';
import { seasonTable } from './tables';

const { muted } = textColor.vellum;
const openDialog = (name: DialogName, params?: unknown) => LayerManager.showDlgById(name, params);

/**
 * Joins a dungeon with what the shelf and the window show of it. The record reads "5/20" for a
 * best floor of 5 in a dungeon with 20 floors. The row is kept, as `createRoom` needs it later.
 */
const offerOf = (row: RealmDungeon): DungeonOffer & { row: RealmDungeon } => ({
  row,
  lv: minLevelFor(row),
  isUnlocked: canEnter(row),
  isDouble: row.isDouble,
  record: `${row.ceng}/${row.maxCeng}`,
});

/** Page of the great realm in the dungeon hall: the player's progress this season, and the dungeons of the realm. */
export class RealmPage extends Column {
  onRules?: () => void;
  /** Called when the player goes back to the normal (0) or heroic (1) dungeons. */
  onLeave?: (kind: number) => void;
  /**
   * Id of the selected dungeon. Only `chooseDungeon` changes it, and only to an id that is among
   * the offers.
   */
  private chosen = '';
  private readonly window = make(PlaceWindow, {
    style: { flexGrow: 1, flexBasis: 0 },
    // Looks up `onRules` at the tap, so the owner may set it after the page has been built.
    onRules: () => this.onRules?.(),
    onBoss: showDrops,
    corner: [
      <EdgeButton icon="ranking" text="Ranking" onTap={() => openDialog(DialogName.FubenRankDlg, this.chosen)} />,
      <EdgeButton name="btnHelpMj" icon="armour" text="Gear" onTap={() => openDialog(DialogName.FubenMJContrastDlg)} />,
    ],
  });
  private readonly txtSeason = make(Label, { name: 'txtSeason', look: 'heading', fit: true });
  private readonly timer = make(TimerComp, { look: 'caption', color: muted });
  private readonly signs = make(Row, {
    name: 'onTiaoZhanBtn',
    gap: 8,
    onTap: () => openDialog(DialogName.FubenEntryDlg, ALL_SEASON_AFFIXES),
  });
  private readonly chests = new MiJingChengJiuView();
  private readonly tab2 = make(Tab, { name: 'tab2', look: 'inner', tabs: ['Normal', 'Heroic'] });
  /**
   * Passes on the id alone, so that `chooseDungeon` takes the offer from the current list.
   */
  private readonly shelf = make(PlaceShelf, { onChoose: ({ row }) => this.chooseDungeon(row.id) });
  private readonly coins = make(ProgressBar, { kind: 'energy', text: '', style: { flexGrow: 1, flexBasis: 0 } });
  private readonly btnCreate = make(Button, {
    name: 'btnCreate2',
    text: 'Form Team',
    look: 'primary',
    grow: 1,
    onTap: () => this.createChosenRoom(),
    // Answers a tap while the button is inactive, which `chooseDungeon` causes for a locked
    // dungeon.
    onRefuse: () => MsgManager.showText('Clear more floors elsewhere to unlock this place. Tap "?" for details.'),
  });
  private readonly btnOwn = make(OwnPartyButton, {});
  private offers: readonly (DungeonOffer & { row: RealmDungeon })[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, gap: 14 };
    this.timer.init('Ends in {0}', '0 seconds', TimeDisplay.DISPLAY_SPECIAL_1, () => {
      // Requests the progress again: a new season has begun, in which everybody starts anew.
      NetClient.sendMsg(MsgId.C2S_781);
      // The answer brings the new title, the new affixes and the next end, with which the timer
      // starts again.
      this.requestSeason();
    });
    this.tab2.bindSelectHandler((kind) => this.onLeave?.(kind));
  }

  view = () => [
    this.window,
    <Row gap={12} style={{ height: 64 }}>
      <Column grow={1} gap={4}>
        {this.txtSeason}
        <Row gap={6}>
          <Icon icon="time" size={26} />
          {this.timer}
        </Row>
      </Column>
      {this.signs}
      <IconButton name="btnZhouBang" icon="first" onTap={() => openDialog(DialogName.FubenWeekRankDlg)} />
    </Row>,
    this.chests,
    this.tab2,
    this.shelf,
    <Foot
      line={
        <Row
          name="coins"
          gap={12}
          style={{ height: 40, paddingHorizontal: 10 }}
          onTap={() => MsgManager.showText('No coin after reaching the weekly cap')}
        >
          <Icon icon="realmCoin" size={36} />
          <Label color={muted} text="M+ coin:" />
          {this.coins}
        </Row>
      }
    >
      {[this.btnCreate, this.btnOwn]}
    </Foot>,
  ];

  onLoad(): void {
    // The weekly limit of coins can double without any new progress, so the progress message alone
    // wouldn't keep the page up to date.
    drawnBy(this, () => this.drawDungeons(), { on: [MsgId.S2C_781, EventType.FUBEN_DULANG_TEQUAN] });
  }

  /** Updates the whole page and requests the season, as the player has opened the page. */
  open(): void {
    // Clears the selection: both tabs lead away from the great realm.
    this.tab2.selectIndexWithoutNotify(-1);
    // Draws from the stored progress before anything is requested, so the player doesn't wait for
    // an answer to see the dungeons.
    this.draw();
    this.drawDungeons();
    this.requestSeason();
  }

  /** Updates the buttons, which depend on whether the player has a room. */
  draw(): void {
    this.btnCreate.visible = !ownRooms();
    this.btnOwn.visible = !!ownRooms();
    this.btnOwn.draw();
  }

  private drawDungeons(): void {
    const realm = Realm.getInstance();
    this.offers = realm.dungeons.map(offerOf);
    this.shelf.offers = this.offers;
    // While the limit is unknown it counts as 0, and the division by 1 then avoids NaN for 0
    // coins. With 35 of 300 coins the bar is filled to about 0.12.
    this.coins.part = realm.coins / (realm.maxWeeklyCoins || 1);
    this.coins.text = `${realm.coins}/${realm.maxWeeklyCoins}`;
    const { offers, chosen } = this;
    // A dungeon that was chosen before stays chosen when new data arrives. Otherwise an unlocked
    // one with double coins wins, and after that the first of the list, where the open dungeons
    // stand. A locked dungeon isn't preferred for its double coins.
    const first = offers.find(({ row }) => row.id === chosen) ?? offers.find((one) => one.isDouble && one.isUnlocked);
    this.chooseDungeon((first ?? offers[0])?.row.id);
  }

  /**
   * Sends two separate requests. The chests and the season are drawn by different handlers, so
   * their answers may come in either order.
   */
  private requestSeason(): void {
    this.chests.requestChests();
    queryServer(this, MsgId.C2S_803, {}, (season) => {
      const { seasonTitle } = seasonTable.get(season.intValue) ?? {};
      // A season that the table doesn't have leaves the heading empty; season 1 with the title
      // "Dusk" gives "S1: Dusk".
      this.txtSeason.text = seasonTitle ? `S${season.intValue}: ${seasonTitle}` : '';
      this.signs.replaceChildren(affixesOfSeason().map((affix) => <AffixSign affix={affix} size={56} />));
      // The server sends this value as text, while the timer is given a number.
      this.timer.startTimer(Number(season.strValue));
    });
  }

  private chooseDungeon(id = ''): void {
    const offer = this.offers.find(({ row }) => row.id === id);
    // An unknown or absent id changes nothing, so the selection, the window and the button keep
    // agreeing with each other.
    if (!offer) return;
    this.chosen = id;
    this.shelf.chosenOffer = offer;
    this.window.show(offer);
    // A locked dungeon can still be selected and looked at. Only the button turns inactive, and a
    // tap on it then explains why.
    this.btnCreate.active = offer.isUnlocked;
  }

  private createChosenRoom(): void {
    // Looks the offer up again at the tap, so that the form opens with the latest best floor and
    // not with the one from the time of the selection.
    const offer = this.offers.find(({ row }) => row.id === this.chosen);
    if (offer) createRoom(offer.row);
  }
}

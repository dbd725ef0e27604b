/*
 * Lists the dungeons of one tab and lets the player enter, sweep, form a team or find a match for
 * the chosen one. Opening a tab and tapping a card both end in `chooseDungeon`, which hands the
 * offer to the shelf, the large picture and the loot, and then calls `draw` for the texts and
 * buttons. `chosen` is the dungeon on which the buttons act, while `wanted` remembers the player's
 * own choice across tabs; the two differ while the open tab lacks the wanted dungeon.
 */
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { GuideManager } from '../../hud/guide/guide-manager';
import { priceOf } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { zoneTable } from '../../world/maps/map-tables';
import { RealmDoor } from '../realm/realm-door';
import { ownRooms } from '../rooms/room-kinds';
import { Sweeps } from '../sweeps/sweeps';
import type { FubenRow } from '../tables';
import { BossLoot } from './boss-loot';
import { createRoom } from './create-room';
import { enterAlone, recommendedStats } from './entering';
import './icons';
import { DungeonKind, type DungeonOffer, offersOf, suggestedDungeon } from './offers';
import { OwnPartyButton } from './own-party-button';
import { PlaceShelf } from './place-shelf';
import { PlaceWindow } from './place-window';

const { muted, good, bad } = textColor.vellum;

/** Tabs of the page, in their order. */
const dungeonTabs = [
  { kind: DungeonKind.NORMAL, text: 'Normal', rules: 'commonmeeting', redPoints: [RedPointId.fubenFirstKill] },
  { kind: DungeonKind.HEROIC, text: 'Heroic', rules: 'heromeeting' },
] as const;
/**
 * Has to match the position of the heroic entry in `dungeonTabs`.
 */
export const HEROIC_TAB = 1;

/**
 * `value` is finished text, so the caller compares the numbers and passes the outcome as
 * `isShort`, which selects the color of the value.
 */
interface RequirementProps {
  icon: IconName;
  text: string;
  value: string;
  isShort: boolean;
}

const RequirementRow = ({ icon, text, value, isShort }: RequirementProps) => (
  <Row gap={8}>
    <Icon icon={icon} size={36} />
    <Label color={muted} text={text} />
    <Label look="heavy" color={isShort ? bad : good} text={value} />
  </Row>
);

/** Page of the hall with the dungeons: what their bosses drop, and whether the player can enter. */
export class PlacesPage extends Column {
  onRules?: (key: string) => void;
  /** Called when the player taps the button that leads to the great realm. */
  onRealm?: () => void;
  /**
   * Index in `dungeonTabs`, not a `DungeonKind`: 0 is the normal tab, whose `DungeonKind` is 1.
   */
  private kind = 0;
  /**
   * Undefined until a tab with at least one dungeon is opened. Until then `draw` and the buttons
   * do nothing.
   */
  private chosen?: DungeonOffer;
  private offers: readonly DungeonOffer[] = [];
  /** Dungeon that the player came for or has tapped. Stays the same while a tab without it is open. */
  private wanted?: DungeonOffer;
  private readonly window = make(PlaceWindow, {
    style: { flexGrow: 1, flexBasis: 0 },
    // Reads `kind` on the tap, so the rules are those of the tab that is open at that moment.
    onRules: () => this.onRules?.(dungeonTabs[this.kind]!.rules),
    corner: <RealmDoor onEnter={() => this.onRealm?.()} />,
  });
  private readonly loot = make(BossLoot, {});
  private readonly tab2 = make(Tab, { name: 'tab2', look: 'inner', tabs: dungeonTabs });
  private readonly shelf = make(PlaceShelf, { onChoose: (offer) => this.chooseDungeon(offer) });
  private readonly facts = make(Row, { gap: 28, justify: 'center', style: { height: 44 } });
  /** Text that says how often the dungeon gives rewards. */
  private readonly note = make(RichText, {
    name: 'note',
    look: 'small',
    color: muted,
    align: 'center',
    style: { height: 20 },
  });
  /**
   * Becomes a child of the match button in `view`, and spans its upper edge without taking space
   * from the button's text.
   */
  private readonly price = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnSweep = this.makeButton('btnQingJiao', 'Sweep', false, (row) => this.openSweepDialog(row));
  private readonly btnEnter = this.makeButton('btnEnter', 'Free Enter', true, (row) => this.enterDungeon(row));
  private readonly btnCreate = this.makeButton('btnCreate2', 'Form Team', false, createRoom);
  private readonly btnMatch = this.makeButton('btnMatch2', 'Match', true, (row) =>
    runUnlessAfk(() => LayerManager.showDlgById(DialogName.FubenMatchDlg, row)),
  );
  private readonly btnOwn = make(OwnPartyButton, {});

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, gap: 16 };
    this.tab2.bindSelectHandler((kind) => this.switchTab(kind));
  }

  view = () => {
    this.btnMatch.children = this.price;
    return [
      this.window,
      this.loot,
      this.tab2,
      this.shelf,
      <Foot
        line={
          <Column>
            {this.note}
            {this.facts}
          </Column>
        }
      >
        {[this.btnSweep, this.btnEnter, this.btnCreate, this.btnMatch, this.btnOwn]}
      </Foot>,
    ];
  };

  /** Opens a tab, and chooses the wanted dungeon if the tab has it. */
  openTab(kind: number, wanted?: FubenRow): void {
    // Set first, because `chooseDungeon` below ends in `draw`, which reads it.
    this.kind = kind;
    // A notification would call `switchTab`, which calls this method again.
    this.tab2.selectIndexWithoutNotify(kind);
    const offers = offersOf(dungeonTabs[kind]!.kind);
    this.offers = offers;
    // The cards have to exist before `chooseDungeon` marks one of them.
    this.shelf.offers = offers;
    // Compares pictures instead of ids, because the normal and the heroic version of a dungeon
    // have different ids.
    const same = wanted && offers.find(({ row }) => pictureIdOf(row) === pictureIdOf(wanted));
    const offer = same ?? suggestedDungeon(offers, GuideManager.getInstance().isGuideGroupShow('fuben'));
    if (offer) this.chooseDungeon(offer);
  }

  /** Opens another tab with the same dungeon, unless only that version of the dungeon is locked. */
  private switchTab(kind: number): void {
    // `openTab` overwrites the field through `chooseDungeon`, so the player's choice is kept here
    // and put back at the end. Otherwise a look at another tab would replace it.
    const { wanted } = this;
    this.openTab(kind, wanted?.row);
    // For example, a player of level 30 comes from an unlocked dungeon whose heroic version needs
    // level 60: the tab is opened again without a wish, and the suggestion is chosen. If the
    // wanted dungeon was itself locked, the locked version stays chosen.
    if (wanted?.isUnlocked && !this.chosen?.isUnlocked) this.openTab(kind);
    this.wanted = wanted;
  }

  /** Updates the list if events have opened or closed dungeons, or if the player's level has unlocked some. */
  refreshOffers(): void {
    // Reduces a list to ids and locks in their order, such as "f1003 false". Reaching level 40
    // turns that into "f1003 true", and only such a difference rebuilds the cards.
    const describe = (offers: readonly DungeonOffer[]) =>
      offers.map(({ row, isUnlocked: isReached }) => `${row.id} ${isReached}`).join();
    if (describe(offersOf(dungeonTabs[this.kind]!.kind)) !== describe(this.offers)) this.switchTab(this.kind);
  }

  /** Updates everything that depends on the player's level, items and team. */
  draw(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { row, lv, isUnlocked: isReached } = chosen;
    this.drawButtons(chosen);
    this.note.text = (isReached && row.note) || '';
    this.window.canClearAll = this.kind !== HEROIC_TAB && Sweeps.getInstance().canClearAll;
    if (!isReached) {
      // `drawPrice` doesn't run for a locked dungeon, so the price of the previous one is removed
      // here.
      this.price.replaceChildren(null);
      this.facts.replaceChildren(<Label look="heavy" color={bad} text={`Unlocks at Lv ${lv}`} />);
    } else if (this.kind === HEROIC_TAB) this.drawPrice(row);
    else this.facts.replaceChildren(makeRecommendedStats(row));
  }

  private drawButtons({ row, lv, isUnlocked: isReached }: DungeonOffer): void {
    const isHeroic = this.kind === HEROIC_TAB;
    // With a room or a running match, the player's own button takes the place of the two heroic
    // ones. "Free Enter" stays on the normal tab even then.
    const isBusy = !!ownRooms();
    this.btnEnter.visible = !isHeroic;
    this.btnSweep.visible = !isHeroic && !!Sweeps.getInstance().sweepOf(row.id);
    this.btnCreate.visible = this.btnMatch.visible = isHeroic && !isBusy;
    this.btnOwn.visible = isBusy;
    this.btnOwn.draw();
    for (const button of [this.btnEnter, this.btnCreate, this.btnMatch]) {
      button.active = isReached;
      // Set on each draw, because the text names the level of the dungeon chosen now.
      button.onRefuse = () => MsgManager.showText(`Unlocks at Lv ${lv}`);
    }
  }

  /** Shows what a heroic run costs, and how many free runs and tickets the player has. */
  private drawPrice({ id, tickets: [ticket] }: FubenRow): void {
    // A dungeon without a ticket gets an empty item and a count of 0.
    const [item = '', count = 0] = ticket ?? [];
    const { have, need } = priceOf(item, Number(count));
    const isShort = have < need;
    const free = GlobalData.playerData.fbFreeEnterMap.get(id) ?? 0;
    // A free run goes before tickets. With none left, a need of 2 and 1 ticket in the bag, the
    // button shows "2" as short; if nothing is needed, it shows no price.
    this.price.replaceChildren(
      free ? <PriceTag text="Free" /> : need > 0 && <PriceTag icon="entry" text={`${need}`} isShort={isShort} />,
    );
    this.facts.replaceChildren([
      <RequirementRow icon="time" text="Free today" value={`${free}`} isShort={!free} />,
      <RequirementRow icon="entry" text="Tickets" value={`${have}`} isShort={isShort} />,
    ]);
  }

  private chooseDungeon(offer: DungeonOffer): void {
    // Both change here, also for a mere suggestion. `switchTab` puts `wanted` back afterwards.
    this.chosen = this.wanted = offer;
    this.shelf.chosenOffer = offer;
    this.window.show(offer);
    this.loot.bosses = offer.row.boss;
    this.draw();
  }

  private openSweepDialog(fbData: FubenRow): void {
    // Looked up again on the tap, so the dialog gets the current entry, and doesn't open if there
    // is none.
    const qingjiaoData = Sweeps.getInstance().sweepOf(fbData.id);
    if (qingjiaoData) LayerManager.showDlgById(DialogName.FubenQingJiaoDlg, { fbData, qingjiaoData });
  }

  private enterDungeon(row: FubenRow): void {
    const { btnEnter } = this;
    // The request sits in the innermost callback, so it is sent only after both `runUnlessAfk` and
    // `enterAlone` have let the player through.
    runUnlessAfk(() => enterAlone(btnEnter, row, () => sendRequest(btnEnter, MsgId.C2S_209, { str: row.id })));
  }

  private makeButton(name: string, text: string, isPrimary: boolean, go: (row: FubenRow) => void): Button {
    // `chosen` is read on the tap, so the same button serves whichever dungeon is chosen later.
    const onTap = () => this.chosen && go(this.chosen.row);
    // Next to one secondary button, a primary one gets 1.4 of 2.4 parts of the spare width, about
    // 58%.
    return make(Button, { name, text, onTap, look: isPrimary ? 'primary' : 'secondary', grow: isPrimary ? 1.4 : 1 });
  }
}

/** Returns the id of a dungeon's picture, which its normal and heroic version share. */
const pictureIdOf = ({ id }: FubenRow): string => zoneTable.get(id)?.resId ?? id;

/** Shows the recommended stats for a player who enters alone. */
function makeRecommendedStats(row: FubenRow) {
  // A stat equal to the recommended one suffices: with a need of 70, 69 is marked as short and 70
  // isn't.
  return [
    <Label color={muted} text="Best with" />,
    ...recommendedStats(row).map(({ icon, text, need, has }) => (
      <RequirementRow icon={icon} text={text} value={`${need}`} isShort={need > has} />
    )),
  ];
}

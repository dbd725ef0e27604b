/*
 * Lets the player tick loot modes and start or cancel matchmaking for one dungeon. `refresh`
 * settles which map is shown, and `draw` then brings cards and buttons in line with `match`, which
 * the rooms for that map hold. Starting and cancelling send the same request with a different
 * `type`; when the answer comes, `match` is changed first and `draw` reads it afterwards. Match
 * events of the registered kinds of rooms also lead to `draw`, so the dialog follows changes that
 * it didn't cause itself.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { sendRequest, unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { PlaceScene } from '../places/place-scene';
import { lootModes } from '../room-dialogs/loot-modes';
import { type FubenRow, fubenTable } from '../tables';
import { AllocationType } from './fuben-manager';
import { allRooms, roomsFor } from './room-kinds';

/** Card of a loot mode that the player accepts or rejects for matchmaking. */
class LootCard extends Column {
  /**
   * The card's only record of the choice: `isChosen` reads the visibility of this icon, so hiding
   * it for another reason would also unselect the mode.
   */
  private readonly tick = make(Icon, {
    icon: 'done',
    size: 40,
    style: { position: 'absolute', right: 8, top: 8 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, height: 194, alignItems: 'center', justifyContent: 'center', gap: 10 };
  }

  set mode({ icon, text, effect }: (typeof lootModes)[number]) {
    this.name = text;
    this.children = [
      <Icon icon={icon} size={54} />,
      <Label look="heavy" text={text} />,
      <Label
        look="small"
        color={textColor.vellum.muted}
        text={effect}
        wrap
        align="center"
        style={{ marginHorizontal: 10 }}
      />,
      this.tick,
    ];
  }

  get isChosen(): boolean {
    return this.tick.visible;
  }

  set isChosen(isChosen: boolean) {
    this.tick.visible = isChosen;
    this.skin = isChosen ? 'rowOwn' : 'row';
  }

  /** Whether the choice is locked, as matchmaking is running. */
  set isLocked(isFixed: boolean) {
    this.press.active = !isFixed;
  }
}

/** Dialog for matchmaking in a dungeon. The player only chooses the loot modes that are acceptable. */
export class FubenMatchDlg extends BaseDialog<FubenRow> {
  override kind = 'popup' as const;
  private mapId = '';
  private readonly scene = new PlaceScene();
  private readonly txtName = make(Label, { name: 'txtName', look: 'motto', color: textColor.ink.text });
  /** By default only the mode without bids is accepted: players who want to pay for loot choose that themselves. */
  private readonly cards = lootModes.slice(0, 3).map((mode, i) =>
    make(LootCard, {
      mode,
      isChosen: i === AllocationType.Demand,
      // A tap changes only the card. The choice is read and sent when matchmaking starts.
      onTap: (card) => {
        (card as LootCard).isChosen = !(card as LootCard).isChosen;
      },
    }),
  );
  private readonly txtState = make(Label, { color: textColor.vellum.muted });
  private readonly btnMatch = make(Button, {
    name: 'btnMatch',
    text: 'Start match',
    look: 'primary',
    grow: 1,
    onTap: () => runUnlessAfk(() => this.startMatch()),
  });
  private readonly btnCancel = make(Button, {
    name: 'btnCancel',
    text: 'Cancel match',
    grow: 1,
    onTap: () => this.cancelMatch(),
  });

  view = () => (
    <Popup
      title="Find a Team"
      onClose={this.onClickCloseBtn}
      style={{ width: 710 }}
      pageStyle={{ alignItems: 'stretch', gap: 14, padding: 26, paddingBottom: 8 }}
    >
      <Column style={{ height: 250 }}>
        {this.scene}
        <Row style={{ position: 'absolute', left: 18, bottom: 14 }}>
          <PicturePlate>{this.txtName}</PicturePlate>
        </Row>
      </Column>
      <Label color={textColor.vellum.muted} text="Loot mode:" />
      <Row gap={10}>{this.cards}</Row>
      <Foot
        line={
          <Row justify="center" style={{ height: 40 }}>
            {this.txtState}
          </Row>
        }
      >
        {[this.btnMatch, this.btnCancel]}
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Closes when the player enters a room, as matchmaking is over then.
    for (const { kind } of allRooms()) {
      this.on.addEvent(EventType[kind.events.room], () => this.close());
      this.on.addEvent(EventType[kind.events.match], () => this.draw());
    }
  }

  /** Shows matchmaking that is already running, even if the dialog was opened for another dungeon. */
  override refresh(row?: FubenRow): void {
    // A running match wins over the row: with a match on map A and a row for map B, the dialog
    // shows A, so that the cancel button acts on the match that is running. With neither there is
    // no map to show, and the dialog closes.
    const mapId = allRooms().find(({ match }) => match)?.match?.mapId ?? row?.id;
    if (!mapId) {
      this.close();
      return;
    }
    this.mapId = mapId;
    this.txtName.text = fubenTable.get(mapId)?.name ?? '';
    this.scene.dungeonId = mapId;
    this.draw();
  }

  /**
   * Needs a `mapId` from `refresh` that one of the registered kinds accepts, as the result is
   * taken to exist.
   */
  private get rooms() {
    return roomsFor(this.mapId)!;
  }

  /**
   * An arrow function in a field, so that it keeps `this` when it is passed as a callback. An
   * answer can arrive after the dialog is gone, hence the check before anything is touched.
   */
  private readonly draw = (): void => {
    if (!this.isValid) return;
    const { match } = this.rooms;
    for (const [mode, card] of this.cards.entries()) {
      // The position of a card is also the number of its mode: `fpData` of [0, 2] ticks the first
      // and third cards. Without a match the ticks are left alone, so the player finds the same
      // choice after cancelling.
      if (match) card.isChosen = match.fpData.includes(mode);
      card.isLocked = !!match;
    }
    this.showRunning(!!match);
  };

  private showRunning(isRunning: boolean): void {
    this.btnMatch.visible = !isRunning;
    this.btnCancel.visible = isRunning;
    this.txtState.text = isRunning ? 'Matching...' : 'Tick every loot mode you accept';
  }

  private startMatch(): void {
    const { rooms, mapId, cards } = this;
    const types = [...cards.keys()].filter((mode) => cards[mode]!.isChosen);
    if (!types.length) {
      MsgManager.showErrorText('Select at least one loot mode for matchmaking');
      return;
    }
    // Swaps the buttons before the answer arrives, so that a second tap can't send the request
    // again. If no match comes of it, `draw` finds none and brings the start button back. `types`
    // is already fixed here, so cards tapped during the wait don't alter what `begin` records.
    this.showRunning(true);
    const begin = () => {
      rooms.beginMatch({ mapId, fpData: types });
      this.draw();
    };
    // The answer is handled even if the player has closed the dialog.
    sendRequest(unboundSender, rooms.requestIds(mapId).match, { mapId, types, type: 0 }, begin, this.draw, this.draw);
  }

  private cancelMatch(): void {
    const { rooms, mapId } = this;
    // `type` 1 cancels, where 0 starts. The match is ended only on the answer; until then the
    // cards stay locked and the cancel button stays visible.
    sendRequest(unboundSender, rooms.requestIds(mapId).match, { mapId, type: 1 }, () => {
      rooms.endMatch();
      this.draw();
    });
  }
}

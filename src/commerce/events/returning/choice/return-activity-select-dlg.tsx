/*
 * Asks a returning player to stay on this server or to leave it, with a picture of two roads above
 * two cards. `refresh` picks the scene and the cards by the kind of server. The index of a card is
 * also the number of its door in ForkStage, so a tap leads the figure down the matching road, and
 * the real change follows when the walk ends. Staying on a new server is the exception: there the
 * server selection dialog takes over.
 */
import { EventCenter } from '../../../../core/events/event-center';
import { EventType } from '../../../../core/events/event-type';
import { GameUtils } from '../../../../core/game-utils';
import { services } from '../../../../core/services';
import { make } from '../../../../engine/make';
import { MsgId } from '../../../../net/message-proto';
import { NetClient } from '../../../../net/net-client';
import { sendRequest } from '../../../../net/send-request';
import { BaseDialog } from '../../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../../ui/kit/box';
import { Button } from '../../../../ui/kit/button';
import { Label } from '../../../../ui/kit/label';
import { textColor } from '../../../../ui/kit/theme';
import { PopManager } from '../../../../ui/popups/pop-manager';
import { NEW_SERVER_CHOICE, ReturnActivityManager, ReturnEventType } from '../return-activity-manager';
import { ForkStage } from './fork-stage';

/** Advantages of a new server and of an old one. */
const serverTexts = {
  new: {
    title: 'New Server Homecoming',
    lines: [
      'Inherit old server recharge amount—new server recharges refund equal Origin Crystals.',
      'Payments on the new server come back as Origin Crystals, up to what you paid on the old one.',
      "New Classes, New Races, New Systems Await! Let's Begin Again!",
    ],
  },
  old: {
    title: 'Old Server Homecoming',
    lines: [
      'Daily check-in & return quests offer free rewards!',
      'Lucky Draw & Discount Bundles—faster leveling, better experience!',
    ],
  },
} as const;

/** Choices by the server on which the player is. Staying there comes first. */
const choicesByServer = {
  new: [
    { ...serverTexts.new, button: 'Stay on New Server' },
    { ...serverTexts.old, button: 'Transfer to Old Server' },
  ],
  old: [
    { ...serverTexts.old, button: 'Stay Old Server' },
    { ...serverTexts.new, button: 'Go to New Server' },
  ],
} as const;

/**
 * Index into the pairs of `choicesByServer`, and at the same time the left door of the stage.
 * Reordering the pairs would send the figure to the wrong house.
 */
const STAY_CHOICE = 0;
const LEAVE_CHOICE = 1;

/**
 * Dialog for players who come back after a long time: they stay on this server, or go to another one. It can't be
 * closed without a choice.
 */
export class ReturnActivitySelectDlg extends BaseDialog<number> {
  override staysOnMapChange = true;
  private readonly stage = new ForkStage();
  private readonly cards = make(Row, { gap: 10, align: 'stretch' });
  private readonly choice = make(Column, {
    gap: 12,
    style: { position: 'absolute', left: 14, right: 14, bottom: 24 },
    children: [
      <Label
        color={textColor.ink.text}
        align="center"
        wrap
        text={"Pick a server to play on. You keep all your characters.\nIf you stay, you can't choose again."}
      />,
      this.cards,
    ],
  });

  view = () => [this.stage, this.choice];

  override refresh(where = NEW_SERVER_CHOICE): void {
    const isNew = where === NEW_SERVER_CHOICE;
    this.stage.show(isNew);
    // `playDeparture` hides the choices, so they have to come back when the dialog is filled
    // again.
    this.choice.visible = true;
    // The new server is the recommended one in both cases: it is card 0 for a player who is
    // already there, and card 1 for a player on an old server. This matches the house with the
    // lantern in ForkStage.
    const recommended = isNew ? STAY_CHOICE : LEAVE_CHOICE;
    this.cards.replaceChildren(
      choicesByServer[isNew ? 'new' : 'old'].map(({ title, lines, button }, way) => (
        <Column
          skin={way === recommended ? 'cardBest' : 'card'}
          gap={12}
          align="center"
          style={{ flexGrow: 1, flexBasis: 0, padding: 16, paddingTop: 20, paddingBottom: 26 }}
        >
          <Label name={`title_${way + 1}`} look="heading" text={title} fit />
          {lines.map((text) => (
            <Label look="small" color={textColor.vellum.muted} text={text} align="center" wrap />
          ))}
          <Row style={{ alignSelf: 'stretch', marginTop: 'auto' }}>
            <Button
              name={`btn_${way + 1}`}
              size="small"
              text={button}
              look={way === recommended ? 'primary' : 'secondary'}
              grow={1}
              onTap={(asker) => (way === STAY_CHOICE ? this.stayOnServer(isNew, asker) : this.leaveServer(isNew))}
            />
          </Row>
        </Column>
      )),
    );
  }

  private stayOnServer(isNew: boolean, button: Button): void {
    // The choice isn't final yet, as the next dialog asks whether to inherit a recharge amount.
    // This dialog stays open below it, and is closed from there once the player has decided.
    if (isNew) {
      LayerManager.showDlgById(DialogName.ReturnActivitySelectSeverDlg);
      return;
    }
    // Everything else waits for the reply. The event is started with the two strings from it
    // before the walk begins, and its dialog opens after the walk, when this one has closed.
    sendRequest(button, MsgId.C2S_1345, { it: ReturnEventType.HOMECOMING }, ({ strValue, strValue2 }) => {
      ReturnActivityManager.getInstance().startEvent(ReturnEventType.HOMECOMING, strValue, strValue2);
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
      this.playDeparture(STAY_CHOICE, () => {
        this.close();
        LayerManager.showDlgById(DialogName.ReturnActivityDlg, ReturnEventType.HOMECOMING);
      });
    });
  }

  private leaveServer(isNew: boolean): void {
    // Shared end of both cases below. The server selection waits until the figure has reached the
    // door, or until a tap skips the walk.
    const go = () =>
      this.playDeparture(LEAVE_CHOICE, () => {
        // Otherwise the game would enter the current server again, as it was used last.
        GameUtils.selectServer(false, true);
        services.clearFubenForms();
      });
    // From an old server the player leaves at once. From a new one a question comes first, and a
    // message goes out when it is confirmed.
    if (!isNew) {
      go();
      return;
    }
    const answers = { okStr: 'Confirm', cancelStr: 'Hold on' };
    const confirm = () => {
      // Sent before the walk, and so before `selectServer` runs. No reply is awaited here.
      NetClient.sendMsg(MsgId.C2S_39, { str: '0' });
      go();
    };
    const meaning = 'You choose a server next. This character stays as it is.';
    PopManager.showTopPopupView(`Go to Adventure Area?<br/>${meaning}`, confirm, null, answers);
  }

  /** Hides the choices, and plays the animation of the chosen road. */
  private playDeparture(way: number, then: () => void): void {
    // The choices lie above the stage. Hiding them prevents a second choice during the walk, and
    // lets taps there reach the layer that skips it. ForkStage calls `then` once, even if a tap
    // and the end of the animation both ask for it.
    this.choice.visible = false;
    this.stage.enterDoor(way, then);
  }
}

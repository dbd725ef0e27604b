/*
 * Shows what a batch of opened chests has given, and reports how the player leaves. A refresh
 * finds the chest of the answer in the tables, fills the texts and the button for more, then
 * splits the rewards between a grid and a stage for the best ones. The popup sends no request of
 * its own. Instead closeWith emits an event that the vault dialog listens to: BOX_OPEN makes it
 * open more chests, while BOX_NUM_CHANGE and BOX_CLOSE make it redraw its counts.
 */
import { AudioManager } from '../../core/audio-manager';
import { QUALITY_TYPE } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { ItemCell } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ItemGrid } from '../../ui/rewards/item-grid';
import { showInTurn, WonPopup } from '../../ui/rewards/won-popup';
import { getCfgById } from '../model/item-rows';
import { chestContent } from './chest-choice';
import { allChests, chestName, nextChestOpening } from './chests';
import { PrizeStage } from './prize-stage';
import { splitIntoPrizesAndRest } from './prizes';

/**
 * The vault dialog adds both fields to the server's answer. It sets `isFull` if chests are left
 * though fewer than ten were opened: of 14 chests, 8 left means 6 opened and a full bag, while 4
 * left means 10 opened and no notice.
 */
export type OpenedChests = Body<'BoxOpenResp'> & {
  /** Number of chests that were opened. */
  opened: number;
  /** The bag was full before all chests were open. */
  isFull?: boolean;
};

/** Seconds until the best items appear, after all the others. */
const PRIZE_DELAY_SECONDS = 0.45;

/** Popup with the items from opened chests, the best ones first. */
export class BaoKuRewardDlg extends BaseDialog<OpenedChests> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly chest = make(ItemCell, { size: 60 });
  private readonly txtOpened = make(Label, { color: textColor.vellum.muted });
  private readonly txtFull = make(Label, { name: 'txtFull', color: textColor.vellum.bad });
  private readonly prizes = new PrizeStage();
  /** Whether cells appear with an animation. Those that scroll into view later don't. */
  private isNew = false;
  private readonly boxRewardList = new ItemGrid((cell, index) => this.isNew && showInTurn(cell, index), {
    mostRows: 2,
  });
  private readonly againBtn = make(Button, {
    name: 'againBtn',
    grow: 1,
    onTap: () => this.closeWith(EventType.BOX_OPEN),
  });
  private readonly popup = make(WonPopup, {
    title: 'You have received',
    pageStyle: { gap: 18, padding: 26 },
    children: [
      <Row gap={12}>{[this.chest, this.txtOpened]}</Row>,
      this.txtFull,
      this.prizes,
      this.boxRewardList,
      <Row gap={22} style={{ alignSelf: 'stretch', marginTop: 6 }}>
        {this.againBtn}
        <Button
          name="trueBtn"
          text="Confirm"
          look="primary"
          grow={1}
          onTap={() => this.closeWith(EventType.BOX_NUM_CHANGE)}
        />
      </Row>,
    ],
  });

  view = () => this.popup;

  override refresh(answer?: OpenedChests): void {
    const chest = allChests()
      .flat()
      .find(({ id }) => id === answer?.id);
    // Calls close() directly rather than closeWith, so that this path emits no event to the vault.
    if (!answer || !chest) {
      this.close();
      return;
    }
    this.chest.content = chestContent(chest);
    this.txtOpened.text = `Opened: ${chestName(chest)} × ${answer.opened}`;
    this.txtFull.visible = !!answer.isFull;
    this.txtFull.text = `Your bag is full. Chests left: ${answer.count}`;
    // The count is capped at ten, so 14 chests left offer "Open 10 chests". With none left the
    // button is hidden.
    const { count, text } = nextChestOpening(chest.id);
    this.againBtn.text = text;
    this.againBtn.visible = count > 0;
    this.showFinds(answer);
    this.popup.celebrate();
  }

  /** Called when the player taps beside the popup. */
  override onClickCloseBtn(): void {
    this.closeWith(EventType.BOX_CLOSE);
  }

  private showFinds({ boxRewards }: OpenedChests): void {
    const { prizes, rest } = splitIntoPrizesAndRest(boxRewards);
    // Has to be set before setData, as the grid's callback reads it for the cells it draws.
    this.isNew = true;
    this.scheduleOnce(() => {
      this.isNew = false;
    }, PRIZE_DELAY_SECONDS);
    this.boxRewardList.setData(rest);
    // The stage gets the same delay as the timer above. Without prizes `some` is false, and no
    // sound is played.
    this.prizes.show(prizes, PRIZE_DELAY_SECONDS, () => {
      // Legendary items have a sound of their own.
      const isGreat = prizes.some(({ tempId }) => (getCfgById(tempId)?.quality ?? 0) >= QUALITY_TYPE.CHUANSHUO);
      if (isGreat) AudioManager.getInstance().playSound('win.mp3');
    });
  }

  /** Closes the popup, and tells the vault what the player has chosen. */
  private closeWith(event: 'BOX_OPEN' | 'BOX_NUM_CHANGE' | 'BOX_CLOSE'): void {
    // Closes before the event goes out, since BOX_OPEN makes the vault request more chests, whose
    // answer shows this dialog again.
    this.close();
    EventCenter.instance.emit(event);
  }
}

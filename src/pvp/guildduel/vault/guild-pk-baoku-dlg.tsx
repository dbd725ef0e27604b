import { ArrayUtils } from '../../../core/array-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest } from '../../../net/send-request';
import { updateVaultDot } from '../../../social/guild/duel';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Veil } from '../../../ui/kit/overlays';
import { PicturePlate } from '../../../ui/kit/picture-plate';
import { Scene } from '../../../ui/kit/scene';
import { color, textColor } from '../../../ui/kit/theme';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import type { TierRow } from '../tables';
import { type BoxState, VaultBox } from './vault-box';
import { BOXES_PER_PAGE, boxBounds, paintVaultWall } from './vault-wall';

const REFRESH_SECONDS = 10;

interface VaultParams {
  msg: Answers[1116];
  guild?: TierRow;
}

const { good, bad, muted, link } = textColor.vellum;
const insideFrameStyle = { ...fillParent, left: 5, right: 5, top: 5, bottom: 5 } as const;

/** Dialog with the guild's vault after a duel: a wall of boxes, with the names of the members who have opened them. */
export class GuildPKBaokuDlg extends BaseDialog<VaultParams> {
  private guild?: TierRow;
  private canOpen = false;
  /** Number of the visible page, from 1. */
  private page = 1;
  private pages: readonly (readonly BoxState[])[] = [];
  private drawnBoxes = '';
  /** Index of the box that the player is opening; -1 for none. The next update holds its content. */
  private openingIndex = -1;
  private readonly frame = make(DialogFrame, {
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 12, paddingTop: 22 },
  });
  private readonly painting = make(Scene, {});
  private readonly boxes = Array.from({ length: BOXES_PER_PAGE }, (_, i) =>
    make(VaultBox, { onOpen: (box) => this.openBox(box, i) }),
  );
  private readonly cover = make(Column, {
    name: 'cover',
    align: 'center',
    justify: 'center',
    gap: 14,
    visible: false,
    style: fillParent,
    children: [
      <Veil strength={0.6} style={insideFrameStyle} />,
      <Icon icon="lock" size={84} />,
      <PicturePlate>
        <Label look="motto" color={textColor.ink.gold} text="Treasure unlocks after settlement" />
      </PicturePlate>,
    ],
  });
  private readonly wall = make(Box, { grow: 1, children: [this.painting, this.boxes, this.cover] });
  private readonly time = make(TimerComp, { look: 'heading', color: link });
  /** Time for which the vault stays open. */
  private readonly openTime = make(Row, {
    gap: 8,
    children: [
      <Icon icon="time" size={36} />,
      <Label look="caption" color={muted} text="Time Remaining:" />,
      this.time,
    ],
  });
  private readonly txtLeft = make(Label, { name: 'openings', look: 'step' });
  private readonly txtAll = make(Label, { look: 'heading', color: muted });
  private readonly hint = make(Label, { look: 'caption', color: muted, align: 'center' });
  private readonly dots = make(Row, { gap: 12, justify: 'center' });

  view = () => {
    this.wall.onResize = (width, height) => this.placeBoxes(width, height);
    this.frame.children = [
      <Row gap={8} style={{ height: 44, paddingHorizontal: 6 }}>
        <Row grow={1}>{this.openTime}</Row>
        <Label look="caption" color={muted} text="Keys left" />
        <Icon icon="vaultKey" size={38} />
        {[this.txtLeft, this.txtAll]}
      </Row>,
      this.wall,
      <Foot line={this.hint}>
        {this.dots}
        <Button
          name="button_chance"
          text="Treasure Preview"
          grow={1}
          onTap={() => LayerManager.showDlgById(DialogName.GuildBaoKuReardPreDlg)}
        />
      </Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1116, (msg) => this.refresh({ msg, guild: this.guild }));
    this.schedule(() => NetClient.sendMsg(MsgId.C2S_1116), REFRESH_SECONDS);
  }

  override refresh(vault?: VaultParams): void {
    if (!vault) return;
    const { surplusOpenTime, allOpenTime, openTime, isBoxOpen, boxList } = vault.msg;
    this.guild = vault.guild;
    this.frame.title = `${this.guild?.rankName ?? ''} Vault`;
    this.time.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.time.startTimer(openTime * 1000);
    this.openTime.visible = openTime > 0;
    this.txtLeft.text = `${surplusOpenTime}`;
    this.txtLeft.color = surplusOpenTime >= 1 ? good : bad;
    this.txtAll.text = `/${allOpenTime}`;
    this.canOpen = isBoxOpen === 1;
    this.cover.visible = !this.canOpen;
    this.hint.text = this.canOpen
      ? surplusOpenTime >= 1
        ? 'Tap a door to open it.'
        : 'You have no keys left.'
      : 'The vault opens after the battle. All who signed up get keys.';
    this.pages = this.canOpen ? ArrayUtils.splitArrayIntoFixedLength(boxList, BOXES_PER_PAGE) : [];
    this.page = Math.max(1, Math.min(this.page, this.pages.length));
    this.draw();
    updateVaultDot(surplusOpenTime);
  }

  private showPage(page: number): void {
    this.page = page;
    this.draw();
  }

  private draw(): void {
    const { page, pages, canOpen, openingIndex: opening } = this;
    const first = (page - 1) * BOXES_PER_PAGE;
    // While the vault is locked, all boxes are shown closed.
    const finds: readonly (BoxState | undefined)[] = pages[page - 1] ?? Array(BOXES_PER_PAGE).fill(undefined);
    for (const [i, box] of this.boxes.entries()) {
      box.visible = i < finds.length;
      box.show(first + i, finds[i], canOpen);
    }
    const isOpened = finds[opening - first]?.isOpen === 1;
    if (isOpened) {
      this.boxes[opening - first]!.reveal(opening);
      this.openingIndex = -1;
    }
    this.drawOpenedBoxes(finds.map((find) => find?.isOpen === 1));
    this.dots.visible = pages.length > 1;
    this.dots.replaceChildren([
      this.makeArrow(-1),
      pages.map((_, i) => <SkinPicture skin="lozenge" tint={i === page - 1 ? color.gold5 : color.vellum4} />),
      this.makeArrow(1),
    ]);
  }

  /** Redraws the wall only when a box has opened. */
  private drawOpenedBoxes(opened: readonly boolean[]): void {
    const drawn = opened.join();
    if (drawn === this.drawnBoxes) return;
    this.drawnBoxes = drawn;
    this.painting.makeDrawing = paintVaultWall(opened);
  }

  private placeBoxes(width: number, height: number): void {
    for (const [i, box] of this.boxes.entries()) box.style = { position: 'absolute', ...boxBounds(i, width, height) };
  }

  private makeArrow(way: -1 | 1) {
    const goal = this.page + way;
    const isThere = goal >= 1 && goal <= this.pages.length;
    return (
      <Row
        name={way < 0 ? 'button_left' : 'button_right'}
        justify="center"
        style={{ width: 56, height: 60 }}
        onTap={isThere ? () => this.showPage(goal) : undefined}
      >
        {isThere && <SkinPicture skin="more" mirrored={way < 0} tint={color.ink7} />}
      </Row>
    );
  }

  private openBox(box: VaultBox, place: number): void {
    const it = (this.page - 1) * BOXES_PER_PAGE + place;
    sendRequest(box, MsgId.C2S_1117, { it }, () => {
      this.openingIndex = it;
      sendRequest(this, MsgId.C2S_1116, {});
    });
  }
}

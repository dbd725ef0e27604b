import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { topInset } from '../../../core/safe-area';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { RoundButton } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { textColor } from '../../../ui/kit/theme';
import { MsgBoard } from '../../../ui/messages/msg-board';
import type { Feast } from '../feast';
import { managerOf } from '../managers';
import { BoxOnStage } from './box-on-stage';
import { findBoxGains } from './boxes-state';
import { darkStage, FLOOR_SHARE } from './dark-stage';
import type { BoxesTab } from './tab';
import type { BoxesWon } from './won-dlg';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    /** Sent when boxes of an event have been opened, with what was in them. */
    APRILFOOLS_XUNBAO_AWARD: [won: BoxesWon, feast: string];
  }
}

/** Height by which the stage extends upwards, behind a button that host apps show there. */
const TOP_OVERLAP = 20;
const BOXES_PER_ROW = 5;
const BOX_SPACING = 216;
const SIDE_MARGIN = 130;
/** Distance between the two rows, for boxes of full size. */
const ROW_DISTANCE = 380;
/** Seconds between two keys that turn, and the longest time until the last one turns. */
const [OPEN_DELAY_SECONDS, MAX_OPEN_SECONDS] = [0.35, 1];

/** Dialog with the boxes of a draw on a dark stage. A tap opens all of them. */
export class BoxesStage extends BaseDialog<Body<'XunBaoInfo'>> {
  private readonly stage = make(Box, {
    name: 'stage',
    style: { ...fillParent, top: -TOP_OVERLAP },
    onTap: () => this.openBoxes(),
  });
  private readonly hint = make(Label, { look: 'motto', color: textColor.ink.muted, text: 'Tap to open all for free' });
  private boxes: readonly BoxOnStage[] = [];
  private info?: Body<'XunBaoInfo'>;
  private won?: BoxesWon;
  private isAsked = false;

  constructor(
    private readonly feast: Feast,
    private readonly tab: BoxesTab,
  ) {
    super();
  }

  view = () => [
    this.stage,
    <Column style={{ position: 'absolute', left: 14, top: 28 + topInset() }}>
      <EdgeButton
        name="button_preview"
        icon="view"
        text="Preview"
        onTap={() => LayerManager.showDlgById(this.tab.preview)}
      />
    </Column>,
    <RoundButton name="btnClose" side={{ right: 22, top: 26 + topInset() }} onTap={this.onClickCloseBtn}>
      <SkinPicture skin="cross" />
    </RoundButton>,
  ];

  override refresh(info?: Body<'XunBaoInfo'>): void {
    if (!info) return;
    this.info = info;
    this.won = undefined;
    this.isAsked = false;
    this.hint.visible = true;
    this.stage.onResize = (width, height) => this.placeBoxes(width, height);
    this.placeBoxes(this.stage.node.width, this.stage.node.height);
  }

  /** Closing the dialog lists the rewards at once. */
  override onClickCloseBtn(): void {
    super.onClickCloseBtn();
    if (this.won) this.emitWon(this.won);
  }

  private placeBoxes(width: number, height: number): void {
    if (!width || !this.info || this.won) return;
    const { baoXiangCount: count, baoXiangQuality, xunBaoDouble } = this.info;
    const inFront = count > BOXES_PER_ROW ? Math.ceil(count / 2) : count;
    const step = Math.min(BOX_SPACING, (width - SIDE_MARGIN) / inFront);
    const scale = step / BOX_SPACING;
    const floor = height * FLOOR_SHARE;
    const xOf = (place: number, of: number) => width / 2 + (place - (of - 1) / 2) * step;
    const places = Array.from({ length: count }, (_, i) =>
      i < inFront
        ? { x: xOf(i, inFront), y: floor + 34 }
        : { x: xOf(i - inFront, count - inFront), y: floor + 34 - ROW_DISTANCE * scale },
    );
    this.boxes = places.map(({ x, y }) => {
      const box = make(BoxOnStage, { grade: baoXiangQuality, style: { position: 'absolute', left: x, top: y } });
      box.node.scale.set(scale);
      return box;
    });
    const shelf = count > inFront ? places.at(-1)!.y : undefined;
    const lamps = places.slice(0, inFront).map(({ x }) => x);
    this.hint.node.removeFromParent();
    this.stage.replaceChildren([
      <Painting makeDrawing={darkStage(lamps, shelf)} style={fillParent} />,
      // Boxes in the back row come first, so that those in front cover them.
      this.boxes.toReversed(),
      <Column align="center" style={{ position: 'absolute', left: 0, right: 0, top: 132 }}>
        <Label look="title" color={textColor.ink.text} text="Treasure Hunt" style={{ marginBottom: 24 }} />
        <Label look="triumph" color={textColor.ink.gold} text={`${xunBaoDouble}x`} />
        <Label look="motto" color={textColor.ink.text} text="Rewards in every box" />
      </Column>,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: floor + 84 }}>
        {this.hint}
      </Row>,
    ]);
  }

  private openBoxes(): void {
    if (this.isAsked) return;
    this.isAsked = true;
    this.hint.visible = false;
    const close = () => this.isValid && this.close();
    // The player gets the items even if the dialog was closed before the answer.
    const find = findBoxGains(managerOf(this.feast).on, this.tab);
    sendRequest(
      unboundSender,
      this.tab.open,
      { it: 0 },
      (won) => this.showRewards(won),
      close,
      () => {
        close();
        find();
      },
    );
  }

  private showRewards(won: BoxesWon): void {
    // The boxes show the items themselves.
    MsgBoard.instance?.clearGains();
    if (this.isValid) {
      this.won = won;
      const apart = Math.min(OPEN_DELAY_SECONDS, MAX_OPEN_SECONDS / this.boxes.length);
      for (const [i, box] of this.boxes.entries()) box.openBox(won.items[i]!, i, i * apart);
    }
    this.emitWon(won);
  }

  private emitWon(won: BoxesWon): void {
    EventCenter.instance.emit(EventType.APRILFOOLS_XUNBAO_AWARD, won, this.feast.name);
  }
}

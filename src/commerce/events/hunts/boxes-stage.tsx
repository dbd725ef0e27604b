import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { topInset } from '../../../core/safe-area';
import { make } from '../../../engine/make';
import { anybody, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row, whole } from '../../../ui/kit/box';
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
import { findInBoxes } from './boxes-state';
import { darkStage, FLOOR } from './dark-stage';
import type { BoxesTab } from './tab';
import type { BoxesWon } from './won-dlg';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    /** Boxes of that feast are open, and this was in them. */
    APRILFOOLS_XUNBAO_AWARD: [won: BoxesWon, feast: string];
  }
}

/** Hosts lay a button over the upper edge: the stage goes on behind it. */
const ABOVE = 20;
const IN_A_ROW = 5;
const STEP = 216;
const MARGIN = 130;
/** From a row to the one behind it, for boxes as large as they can be. */
const BEHIND = 380;
/** Seconds between two keys, and until the last one turns. */
const [APART, LAST] = [0.35, 1];

/** Boxes in the dark, each with its key: a touch turns them all. */
export class BoxesStage extends BaseDialog<Body<'XunBaoInfo'>> {
  private readonly stage = make(Box, { name: 'stage', style: { ...whole, top: -ABOVE }, onTap: () => this.open() });
  private readonly hint = make(Label, { look: 'motto', color: textColor.ink.muted, text: 'Tap to open all' });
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
    this.stage.onResize = (width, height) => this.put(width, height);
    this.put(this.stage.node.width, this.stage.node.height);
  }

  /** He has seen enough. */
  override onClickCloseBtn(): void {
    super.onClickCloseBtn();
    if (this.won) this.tell(this.won);
  }

  private put(width: number, height: number): void {
    if (!width || !this.info || this.won) return;
    const { baoXiangCount: count, baoXiangQuality, xunBaoDouble } = this.info;
    const inFront = count > IN_A_ROW ? Math.ceil(count / 2) : count;
    const step = Math.min(STEP, (width - MARGIN) / inFront);
    const scale = step / STEP;
    const floor = height * FLOOR;
    const xOf = (place: number, of: number) => width / 2 + (place - (of - 1) / 2) * step;
    const places = Array.from({ length: count }, (_, i) =>
      i < inFront
        ? { x: xOf(i, inFront), y: floor + 34 }
        : { x: xOf(i - inFront, count - inFront), y: floor + 34 - BEHIND * scale },
    );
    this.boxes = places.map(({ x, y }) => {
      const box = make(BoxOnStage, { grade: baoXiangQuality, style: { position: 'absolute', left: x, top: y } });
      box.node.scale.set(scale);
      return box;
    });
    const shelf = count > inFront ? places.at(-1)!.y : undefined;
    const lamps = places.slice(0, inFront).map(({ x }) => x);
    this.hint.node.removeFromParent();
    this.stage.refill([
      <Painting makeDrawing={darkStage(lamps, shelf)} style={whole} />,
      // Those behind first.
      this.boxes.toReversed(),
      <Column align="center" style={{ position: 'absolute', left: 0, right: 0, top: 150 }}>
        <Label look="triumph" color={textColor.ink.gold} text={`${xunBaoDouble}x`} />
        <Label look="motto" color={textColor.ink.text} text="Rewards" />
      </Column>,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: floor + 84 }}>
        {this.hint}
      </Row>,
    ]);
  }

  private open(): void {
    if (this.isAsked) return;
    this.isAsked = true;
    this.hint.visible = false;
    const close = () => this.isValid && this.close();
    // What is in them is his, also when he has gone meanwhile.
    const find = findInBoxes(managerOf(this.feast).on, this.tab);
    ask(
      anybody,
      this.tab.open,
      { it: 0 },
      (won) => this.reveal(won),
      close,
      () => {
        close();
        find();
      },
    );
  }

  private reveal(won: BoxesWon): void {
    // The boxes tell it.
    MsgBoard.instance?.forgetGains();
    if (this.isValid) {
      this.won = won;
      const apart = Math.min(APART, LAST / this.boxes.length);
      for (const [i, box] of this.boxes.entries()) box.open(won.items[i]!, i, i * apart);
    }
    this.tell(won);
  }

  private tell(won: BoxesWon): void {
    EventCenter.instance.emit(EventType.APRILFOOLS_XUNBAO_AWARD, won, this.feast.name);
  }
}

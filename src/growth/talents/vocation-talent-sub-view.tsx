/*
 * Draws a talent page with its point bar, lit rows and cells, and animates what changes on it.
 * `refresh` keeps the page and `draw` sets up everything from it. Spent points and open rows are
 * computed from the talent levels whenever they are needed, so no total can become stale. The
 * handlers for a new point and for a reset don't call `draw` but update the parts one after
 * another. Until they do, the screen still has the old state, which `showNewPoint` uses to find
 * out whether a row has just opened.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Sprite } from '../../engine/pictures/sprite';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { appear } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { flyTo } from '../../ui/kit/flight';
import { roundTexture } from '../../ui/kit/round';
import { setSkin } from '../../ui/kit/skin';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { LitRows } from './lit-rows';
import { pageSkills } from './page-skills';
import { PointBar } from './point-bar';
import './skins';
import { TalentManager } from './talent-manager';
import {
  pageIcon,
  pointsForRows,
  pointsSpentOn,
  TALENT_COLUMN_COUNT,
  TALENT_ROW_COUNT,
  type TalentModel,
} from './talents';
import type { ViewedPlayer } from './viewed-player';
import { VocationTalentItem } from './vocation-talent-item';

/** Space for the point bar on the left of the rows. */
const BAR_WIDTH = 104;
/** Space for the end of the point bar below the rows. */
const BAR_END_HEIGHT = 26;
const PAGE_MARGIN = 6;
const POINT_SIZE = 30;
/** Emblem of the page in the background. */
const EMBLEM_STYLE = { size: 480, alpha: 0.08 };

// Seconds of the animations.
const FLIGHT_SECONDS = 0.35;
const REMOVE_OVERLAY_SECONDS = 0.3;
const OPEN_ROW_SECONDS = 0.25;
const CELL_DELAY_SECONDS = 0.04;
const ROW_DELAY_SECONDS = 0.06;

export interface TalentPage {
  talentIndex: number;
  talentList: readonly TalentModel[];
  /** Whether the player can only look at the page. */
  onlyShow?: boolean;
  /** Class of the other player whose page this is. */
  vocation?: number;
  /** Data of the other player. */
  params?: ViewedPlayer;
}

/** Talent page. It never scrolls, so that the player sees the whole way to the last talent. */
export class VocationTalentSubView extends BaseView<TalentPage> {
  private readonly light = new LitRows();
  private readonly emblem = make(Image, {
    style: { position: 'absolute', width: EMBLEM_STYLE.size, height: EMBLEM_STYLE.size },
  });
  private readonly talentProgress = make(PointBar, {
    style: { position: 'absolute', left: PAGE_MARGIN, top: PAGE_MARGIN },
  });
  /**
   * Cells lie row by row: `view` cuts this list into rows, and `drawCell` finds the talent whose
   * `pos` equals the index. With four columns, position 9 is the second cell of the third row.
   */
  private readonly cells = Array.from({ length: TALENT_ROW_COUNT * TALENT_COLUMN_COUNT }, (_, index) =>
    this.makeCell(index),
  );
  /** Overlay on a page that isn't in use. Taps go through it. */
  private readonly mist = new SkinSprite('talentMist');
  private page?: TalentPage;

  constructor(node?: Node) {
    super(node);
    setSkin(this, 'sunk');
    this.style = { flexGrow: 1, flexBasis: 0, marginHorizontal: -12, flexDirection: 'column' };
    this.light.node.position.set(BAR_WIDTH, PAGE_MARGIN);
    this.node.addChild(this.light.node);
    this.emblem.node.alpha = EMBLEM_STYLE.alpha;
  }

  view = () => [
    this.emblem,
    <Column
      grow={1}
      style={{
        marginLeft: BAR_WIDTH,
        marginRight: PAGE_MARGIN,
        marginTop: PAGE_MARGIN,
        marginBottom: PAGE_MARGIN + BAR_END_HEIGHT,
      }}
    >
      {Array.from({ length: TALENT_ROW_COUNT }, (_, row) => (
        <Row grow={1} align="stretch">
          {this.cells.slice(row * TALENT_COLUMN_COUNT, (row + 1) * TALENT_COLUMN_COUNT)}
        </Row>
      ))}
    </Column>,
    this.talentProgress,
  ];

  override onLoad(): void {
    // Added here and not in the constructor, so that the overlay comes after the children that the
    // node already has.
    this.node.addChild(this.mist);
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.VocationTalentDlgUI && this.selectCell());
    this.on.addEvent(EventType.VOCATION_TALENT_UPGRADE, (id) => this.animatePoint(id));
    this.on.addEvent(EventType.VOCATION_TALENT_RESET, () => this.animateReset());
    // The event can come before the first `refresh`, and `showPoints` relies on a page.
    this.on.addEvent(EventType.SKILL_CHANGE_UP, () => this.page && this.showPoints(true));
  }

  override refresh(page?: TalentPage): void {
    // Has to be worked out before `this.page` is replaced. It is true only if the same page was
    // just for looking before and isn't any more; a change to another page doesn't count.
    const comesIntoUse = this.page?.onlyShow && !page?.onlyShow && this.page.talentIndex === page?.talentIndex;
    this.page = page;
    this.draw();
    // Must come after `draw`, which stops motions of the overlay and hides it on a page in use.
    if (comesIntoUse) this.removeOverlay();
  }

  override onResize(): void {
    this.draw();
  }

  /** Height of a row of talents. */
  private get rowHeight(): number {
    // If the node is 632 high and has six rows, 632 - 12 - 26 = 594 remain, so a row gets 99. The
    // margins match those of the column in `view`, which keeps the lit rows level with the cells.
    return (this.node.height - 2 * PAGE_MARGIN - BAR_END_HEIGHT) / TALENT_ROW_COUNT;
  }

  private get spentPoints(): number {
    return pointsSpentOn(this.page?.talentList ?? []);
  }

  private get pointsForRows(): readonly number[] {
    return pointsForRows(this.page?.talentList ?? []);
  }

  private get openRowCount(): number {
    // With limits of 0, 4, 8 and 12 points and 9 points spent, three rows are open. A limit that
    // is just reached counts as open.
    return this.pointsForRows.filter((points) => points <= this.spentPoints).length;
  }

  /** Points that the player has left; `undefined` on the page of another player. */
  private get remainingPoints(): number | undefined {
    // Both `undefined` and 0 turn into `hasPoints: false` in `drawCell`, so no cell offers to take
    // a point in either case.
    return this.page?.params ? undefined : TalentManager.getInstance().getAllTalentPNum() - this.spentPoints;
  }

  private makeCell(index: number): VocationTalentItem {
    const cell = new VocationTalentItem();
    cell.setTalentIndex(index);
    cell.onChoose = () => this.selectCell(cell);
    return cell;
  }

  private selectCell(chosen?: VocationTalentItem): void {
    // Without an argument no cell equals `chosen`, so the mark is removed from all of them, as is
    // needed when the popup closes.
    for (const cell of this.cells) cell.selected = cell === chosen;
  }

  private draw(): void {
    const { page, mist } = this;
    const { width, height } = this.node;
    // Before the layout the height is 0 and nothing can be placed. `onResize` calls this method
    // again once there is a size.
    if (!page || !height) return;
    const { talentIndex, onlyShow = false, vocation = GlobalData.playerData.vocation, params } = page;
    this.emblem.src = pageIcon(vocation, talentIndex);
    // Centres the emblem in the space beside the bar. At a width of 700 its left edge is at (700 +
    // 104 - 480) / 2 = 162, which leaves 58 on both sides.
    this.emblem.style = { left: (width + BAR_WIDTH - EMBLEM_STYLE.size) / 2, top: (height - EMBLEM_STYLE.size) / 2 };
    // A fade that is still running would go on lowering the alpha that is set to 1 in the next
    // step.
    stopMotions(mist);
    // Another player's page is also just for looking, but it is one in use and so gets no overlay.
    Object.assign(mist, { visible: onlyShow && !params, alpha: 1 });
    mist.position.set(4);
    mist.fit(width - 8, height - 8);
    this.light.show(this.openRowCount, width - BAR_WIDTH - PAGE_MARGIN, this.rowHeight);
    this.showPoints();
    for (const cell of this.cells) this.drawCell(cell);
  }

  /** Shows the spent and remaining points. `isAnimated`: the point bar fills up to its new length. */
  private showPoints(isAnimated = false): void {
    const { talentIndex, onlyShow = false, params } = this.page!;
    const { vocationTalentMaxNum: most } = TalentManager;
    const look = {
      spent: this.spentPoints,
      left: this.remainingPoints,
      forRows: this.pointsForRows,
      most,
      isUsed: !onlyShow || !!params,
    };
    // Measured from the top of the bar, which itself starts one margin down. A node 632 high gives
    // 607, that is 13 below the end of the rows and half-way into the space for the bar's end.
    const end = this.node.height - 2 * PAGE_MARGIN - BAR_END_HEIGHT / 2;
    this.talentProgress.show({ ...look, skills: pageSkills(talentIndex, params) }, this.rowHeight, end, isAnimated);
  }

  private drawCell(cell: VocationTalentItem): void {
    const { talentList, onlyShow = false, params } = this.page!;
    cell.init({
      talentModel: talentList.find(({ pos }) => pos === cell.talentIndex),
      talentList,
      onlyShow: onlyShow || !!params,
      hasPoints: !!this.remainingPoints,
      isOther: !!params,
    });
  }

  private removeOverlay(): void {
    // `draw` has just hidden the overlay at full alpha, so it is shown again to fade from there.
    this.mist.visible = true;
    animate(this.mist, this.node).to(REMOVE_OVERLAY_SECONDS, { alpha: 0 }).start();
  }

  /** Lets a point fly from the purse to a talent, which is updated when the point arrives. */
  private animatePoint(id: string): void {
    const cell = this.cells.find(({ talent }) => talent?.id === id);
    // Cells without a talent never match, so this also covers a talent of another page and an
    // event before the first `refresh`.
    if (!cell || !this.node.isShown) return;
    const point = new Node('point');
    point.addChild(new Sprite({ texture: roundTexture('point', POINT_SIZE), anchor: 0.5 }));
    point.position.set(BAR_WIDTH / 2, PAGE_MARGIN + this.rowHeight / 2);
    this.node.addChild(point);
    const { width, height } = cell.node;
    // The cell sits inside a row and a column, but the point is a child of the page itself, so the
    // middle of the cell is converted through global coordinates.
    const to = this.node.toLocal(cell.node.toGlobal({ x: width / 2, y: height / 2 }));
    flyTo(point, to, { seconds: FLIGHT_SECONDS, onArrive: () => this.showNewPoint(cell) });
  }

  private showNewPoint(cell: VocationTalentItem): void {
    const open = this.openRowCount;
    // The talent already has its new level here, while `light.rows` still has the old count. If
    // the eighth point opens the third row, `open` is 3, `light.rows` is 2 and `opening` is 2, as
    // rows count from 0. -1 stands for no new row.
    const opening = open > this.light.rows ? open - 1 : -1;
    this.showPoints(true);
    // One point can matter to other cells, too, for example when it was the last one left or
    // completes a requirement. The opening row is left out, as it is drawn when its light has
    // arrived.
    for (const one of this.cells) if (one.row !== opening) this.drawCell(one);
    cell.playNewPoint();
    if (opening < 0) return;
    this.light.runTo(open, OPEN_ROW_SECONDS);
    // The cells of the new row follow each other from left to right, after 0.25, 0.29, 0.33
    // seconds and so on. `i` counts within the filtered row, so the first cell has no extra delay.
    for (const [i, one] of this.cells.filter(({ row }) => row === opening).entries())
      this.scheduleOnce(
        () => {
          // Drawn first, so that the cell appears in its new look.
          this.drawCell(one);
          appear(one.node, 'gain');
        },
        OPEN_ROW_SECONDS + i * CELL_DELAY_SECONDS,
      );
  }

  /** Removes the colours from the last row to the first, while the point bar becomes empty. */
  private animateReset(): void {
    if (!this.page || !this.node.isShown) return;
    this.showPoints(true);
    // Takes as long as the delay of the first row below, so the light and the colours finish
    // together.
    this.light.runTo(this.openRowCount, TALENT_ROW_COUNT * ROW_DELAY_SECONDS);
    // With six rows, the last one (row 5) is redrawn after 0.06 seconds and the first after 0.36.
    // Until its turn a cell keeps the old colours, although its talent has been reset already.
    for (const cell of this.cells)
      this.scheduleOnce(() => this.drawCell(cell), (TALENT_ROW_COUNT - cell.row) * ROW_DELAY_SECONDS);
  }
}

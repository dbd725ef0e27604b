import { SafeAreaAdapterComp } from '../../core/safe-area';
import { services } from '../../core/services';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Body } from '../../net/bodies';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { DragHandle } from '../../ui/kit/handle';
import { Label } from '../../ui/kit/label';
import { Cross } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';
import type { Point } from '../../world/geometry/thing-utils';
import { HurtTongjiItem, mainCharacterOf, type StatisticsGroup, type UnfoldedState } from './hurt-tongji-item';
import { KeyedRows } from './rows';
import './icons';
import './skins';

const PANEL_SIZE = { width: 340, height: 300 };
/** Maximum height of the list. The area below it stays free, since the player fights there. */
const MAX_LIST_HEIGHT = 228;
/** Minimum distance from the upper and lower edge of the screen after the panel was dragged. */
const MIN_DISTANCE_TO_TOP_AND_BOTTOM = 150;
const DISTANCE_TO_SIDE = 10;
/** Position of the open panel, and that of the closed one, of which only the button is visible. */
const OPEN_PANEL_STYLE: Style = { left: 21, right: undefined };
const OPEN_PANEL_TOP = 300;
const CLOSED_PANEL_STYLE: Style = { left: undefined, right: -182 };
const CLOSED_PANEL_TOP = 470;
/**
 * Position of the button in the panel. The closed panel lies mostly beyond the edge of the screen, and its button lines
 * up with others there.
 */
const BUTTON_LEFT = 79;
const OPEN_DELAY_SECONDS = 0.05;

/** Pictures and title for damage, and for healing. */
const damageMode = { button: 'tongji_btn_02', type: 'tongji_btn_04', line: 'tongji_line_04', title: 'DMG Dealt' };
const healingMode = { button: 'tongji_btn_07', type: 'tongji_btn_08', line: 'tongji_line_03', title: 'Healing Done' };

const createPicture = (name: string, size: number): Image =>
  make(Image, { name, style: { width: size, height: size } });

/** Panel on the main screen with the damage and healing of each group. The player can drag it to either side. */
export class HurtTongJi extends BaseView<Body<'HurtTongjiResp'>> {
  /** Whether the rows are unfolded, by player id. */
  static readonly cacheHurtState: UnfoldedState = new Map();
  static readonly cacheCureState: UnfoldedState = new Map();

  private readonly btn_tj = createPicture('btn_tj', 46);
  private readonly img_type = createPicture('img_type', 44);
  private readonly img_check = make(Image, { name: 'img_check' });
  private readonly txtTitle = make(Label, { name: 'title', look: 'plate', color: textColor.ink.gold });
  private readonly hurtList = make(ScrollView, {
    name: 'hurtList',
    contentStyle: { gap: 6 },
    style: { maxHeight: MAX_LIST_HEIGHT },
  });
  private readonly rows = new KeyedRows<HurtTongjiItem, StatisticsGroup>(this.hurtList, () => new HurtTongjiItem());
  private readonly btn_open = make(Row, {
    name: 'btn_open',
    skin: 'activity',
    justify: 'center',
    style: { position: 'absolute', left: BUTTON_LEFT, top: 0, width: 62, height: 62 },
    onTap: () => this.onClickHandler(0),
    children: this.btn_tj,
  });
  private readonly boxs = make(Column, {
    name: 'boxs',
    skin: 'plate',
    visible: false,
    style: { position: 'absolute', left: 0, right: 0, top: 0, padding: 10 },
  });
  private readonly nodeWidget = make(SafeAreaAdapterComp, {
    name: 'nodeWidget',
    margin: CLOSED_PANEL_TOP,
    style: { position: 'absolute', ...PANEL_SIZE, ...CLOSED_PANEL_STYLE },
    children: [this.btn_open, this.boxs],
  });
  private isHarm = true;
  private data?: Body<'HurtTongjiResp'>;
  /** Whether the panel has its own button to open it. Set this before the panel is shown. */
  hasButton = true;

  override view = () => {
    this.style = fillParent;
    this.boxs.node.blocksTouch = true;
    this.boxs.children = [
      <Row gap={8} style={{ marginBottom: 8 }}>
        {this.img_type}
        <Column grow={1} gap={3}>
          {[this.txtTitle, this.img_check]}
        </Column>
        <Cross onTap={() => this.onClickHandler(1)} />
      </Row>,
      this.hurtList,
    ];
    return this.nodeWidget;
  };

  override onLoad(): void {
    this.showMode();
    this.btn_open.visible = this.hasButton;
    this.btn_tj.frame = 'tongji_btn_09';
    Object.assign(this.img_type.node.addComponent(DragHandle), {
      onDrag: (dx: number, dy: number) => this.dragPanel(dx, dy),
      onDrop: (place: Point) => this.dropPanel(place),
      onTap: () => this.onClickHandler(2),
    });
  }

  override refresh(data?: Body<'HurtTongjiResp'>): void {
    this.data = data;
    if (this.boxs.visible) this.updateList();
  }

  /** 0 opens the panel, 1 closes it, 2 switches between damage and healing. */
  onClickHandler(what: 0 | 1 | 2): void {
    if (what === 0) {
      this.btn_open.visible = false;
      this.scheduleOnce(() => {
        this.setPosition(OPEN_PANEL_STYLE, OPEN_PANEL_TOP);
        this.boxs.visible = true;
        this.updateList();
      }, OPEN_DELAY_SECONDS);
    } else if (what === 1) {
      this.boxs.visible = false;
      this.btn_open.visible = this.hasButton;
      this.setPosition(CLOSED_PANEL_STYLE, CLOSED_PANEL_TOP);
    } else {
      this.isHarm = !this.isHarm;
      this.updateList();
    }
  }

  private dragPanel(dx: number, dy: number): void {
    const { node } = this.nodeWidget;
    node.position.set(node.x + dx, node.y + dy);
  }

  /** Moves the panel to the nearer side, away from the upper and lower edge. */
  private dropPanel({ x, y }: Point): void {
    const { width, height } = this.node;
    const { y: top } = this.node.toLocal({ x: 0, y: 0 }, this.nodeWidget.node);
    const side: Style =
      x >= width / 2 ? { left: undefined, right: DISTANCE_TO_SIDE } : { left: DISTANCE_TO_SIDE, right: undefined };
    const lowest = height - MIN_DISTANCE_TO_TOP_AND_BOTTOM - PANEL_SIZE.height;
    this.nodeWidget.node.position.set(0);
    if (y < MIN_DISTANCE_TO_TOP_AND_BOTTOM) this.setPosition(side, MIN_DISTANCE_TO_TOP_AND_BOTTOM);
    else this.setPosition(side, y > height - MIN_DISTANCE_TO_TOP_AND_BOTTOM ? lowest : Math.min(top, lowest));
  }

  private setPosition(side: Style, top: number): void {
    this.nodeWidget.style = side;
    this.nodeWidget.margin = top;
    this.nodeWidget.setSafeArea(services.platform.orientation);
  }

  private updateList(): void {
    const { isHarm } = this;
    const groups = (this.data?.hurt ?? []).map(({ playerList }): StatisticsGroup => {
      const counts = playerList.map(({ hurtCount, cureCount }) => (isHarm ? hurtCount : cureCount));
      return { playerList, totalCount: counts.reduce((sum, count) => sum + count, 0) };
    });
    for (const state of [HurtTongJi.cacheHurtState, HurtTongJi.cacheCureState]) {
      for (const group of groups) {
        const id = mainCharacterOf(group)?.id;
        if (id && !state.has(id)) state.set(id, false);
      }
    }
    groups.sort((a, b) => b.totalCount - a.totalCount);
    const all = groups.reduce((sum, { totalCount }) => sum + totalCount, 0);
    const unfolded = isHarm ? HurtTongJi.cacheHurtState : HurtTongJi.cacheCureState;
    this.showMode();
    this.rows.show(
      groups,
      (group) => (mainCharacterOf(group) ?? group.playerList[0])?.id ?? '',
      (row, group) => row.init(group, groups[0]!.totalCount, all, isHarm, unfolded),
    );
  }

  private showMode(): void {
    const { button, type, line, title } = this.isHarm ? damageMode : healingMode;
    this.btn_tj.frame = button;
    this.img_type.frame = type;
    this.img_check.frame = line;
    this.txtTitle.text = title;
  }
}

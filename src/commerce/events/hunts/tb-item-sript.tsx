import { table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import { report } from '../../../engine/report';
import type { Body } from '../../../net/bodies';
import { motion } from '../../../ui/kit/appear';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Poster } from '../../../ui/kit/poster';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { toItem } from '../../../ui/rewards/reward-entry';
import { type ItemCell, type ItemRecord, uiServices } from '../../../ui/services';
import { List } from '../../../ui/widgets/list';
import type { BeltTab } from './tab';
import { type JackpotRow, type RoundRow, TreasureType } from './tables';
import { BELT_Y, FLOOR_Y, itemFrame, LIGHTS_MODEL, WHEEL, workshop } from './workshop';

const CELL_SIZE = 112;
const FRAME_SIZE = { width: 148, height: 166 } as const;
const [IDLE_SPEED, FAST_SPEED] = [20, 2000];
const ANIM_DURATION = 0.2;
const SCALE_RATIO = 1.2;
const STAY_DURATION = 0.2;
/** Longest time in seconds to wait for the belt, and for a light effect whose model may not load. */
const [MAX_RUN_SECONDS, MAX_FLASH_SECONDS] = [6, 1.2];

const middleStyle = { position: 'absolute', left: '50%' } as const;

/** Belt with items, which never stops. A draw takes one of the items. */
export class TBItemSript extends Box {
  /** Whether the animation of a draw is running. */
  isTween = false;
  private readonly runner = new UISpineComp();
  private readonly smith = new UISpineComp();
  private readonly gList = new List<ItemCell, ItemRecord>({
    name: 'gList',
    horizontal: true,
    cyclic: true,
    gap: 22,
    makeRow: () => uiServices.createItemCell(CELL_SIZE),
    renderCallback: (cell, _index, item) => cell.init(item),
    style: { position: 'absolute', left: 18, right: 18, top: BELT_Y - CELL_SIZE - 12, height: CELL_SIZE + 12 },
  });
  private readonly animItem = uiServices.createItemCell(CELL_SIZE);
  private readonly tbPrass = make(ProgressBar, { kind: 'energy', text: '', style: { alignSelf: 'stretch' } });
  /** Frame around the item that is taken. */
  private readonly viewNode = make(Painting, {
    makeDrawing: itemFrame,
    style: { ...middleStyle, ...FRAME_SIZE, marginLeft: -FRAME_SIZE.width / 2, top: BELT_Y - FRAME_SIZE.height + 4 },
  });
  /** Light effects of the frame and of the progress bar. */
  private readonly guangNode = new UISpineComp();
  private readonly animItemNode = new UISpineComp();
  private done = 0;
  private need = 1;

  constructor(
    private readonly tab: BeltTab,
    /** Address of a picture that covers the workshop. */
    private readonly banner = '',
  ) {
    super();
    this.grow = 1;
    const { x, y, r } = WHEEL;
    this.runner.node.position.set(x + 4, y + r - 14);
    this.runner.node.scale.set(0.94);
    this.smith.node.scale.set(-1.12, 1.12);
    this.animItem.visible = false;
  }

  view = () => [
    <Scene makeDrawing={workshop} />,
    [this.runner, this.smith],
    // The picture doesn't cover the belt.
    <Poster over={[this.runner, this.smith]} src={this.banner} style={{ height: FLOOR_Y + 10 }} />,
    [this.gList, this.viewNode],
    <Box style={{ ...middleStyle, top: BELT_Y - FRAME_SIZE.height / 2 + 4 }}>{this.guangNode}</Box>,
    <Box
      style={{
        ...middleStyle,
        marginLeft: -CELL_SIZE / 2,
        top: BELT_Y - CELL_SIZE - 6,
        width: CELL_SIZE,
        height: CELL_SIZE,
      }}
    >
      {this.animItem}
    </Box>,
    <Column align="center" gap={10} style={{ position: 'absolute', left: 34, right: 34, top: BELT_Y + 64 }}>
      <Label look="plate" color={textColor.ink.text} text="Unlock Premium Vault when progress is full" />
      {this.tbPrass}
      <Box style={{ ...middleStyle, bottom: 14 }}>{this.animItemNode}</Box>
    </Column>,
  ];

  override onLoad(): void {
    this.runner.play('monster/boar2', 'walk');
    this.smith.play('player/dwarf_warrior', 'blink');
    // Loaded in advance, and dark until they are played.
    for (const light of [this.guangNode, this.animItemNode]) light.play(LIGHTS_MODEL);
  }

  override onEnable(): void {
    if (!this.isTween) this.gList.startAutoScroll(IDLE_SPEED, -1, -1);
  }

  override onDisable(): void {
    if (!this.isTween) this.gList.stopAutoScroll();
  }

  override onResize(width: number): void {
    this.smith.node.position.set(width - 92, FLOOR_Y - 6);
  }

  initInfo({ tanBaoLunCi, tanBaoCount }: Body<'TanBaoInfo'>): void {
    this.initPrize(tanBaoCount, this.drawsToFillBar(tanBaoLunCi));
    if (!this.gList.numItems) this.gList.setData(this.beltPrizes.map(({ reward }) => toItem(reward[0]!)));
  }

  /** Shows the number of draws, and the number that opens the premium vault. */
  initPrize(count: number, need: number): void {
    Object.assign(this, { done: count, need });
    this.tbPrass.part = count / need;
    this.tbPrass.text = `${count}/${need}`;
  }

  async updatePrizeDisplay(count: number, need: number): Promise<void> {
    Object.assign(this, { done: count, need });
    this.tbPrass.text = `${count}/${need}`;
    this.tbPrass.runTo(count / need);
    await this.waitUntilDoneOrTimeout(ANIM_DURATION);
  }

  /** Plays the light effect of the full bar. */
  showJinDuSpine(_x: number, done: () => void): void {
    this.playLightEffect(this.animItemNode, 'jindutiao').then(done);
  }

  /** Adds draws to the bar, which may have been full in between. */
  async continueDraws({ tanBaoLunCi, tanBaoCount }: Body<'TanBaoInfo'>, draws: number): Promise<void> {
    const need = this.drawsToFillBar(tanBaoLunCi);
    if (tanBaoCount !== this.done + draws) {
      await this.updatePrizeDisplay(this.need, this.need);
      await new Promise<void>((done) => this.showJinDuSpine(0, done));
      this.initPrize(0, need);
    }
    await this.updatePrizeDisplay(tanBaoCount, need);
  }

  /** Plays a single draw: the belt makes a fast round, and the item jumps up. */
  async showTBOnce(info: Pick<Body<'TanBaoInfo'>, 'items'>): Promise<void> {
    await this.playAnimation(async () => {
      const [won] = info.items;
      const place = this.beltPrizes.findIndex(
        ({ reward }) => reward[0]![0] === won?.tempId && Number(reward[0]![1]) === won.count,
      );
      if (!motion.isReduced)
        await this.waitUntilDoneOrTimeout(MAX_RUN_SECONDS, (done) =>
          this.gList.startAutoScroll(FAST_SPEED, 1, place, done),
        );
      await this.playLightEffect(this.guangNode, 'kuang_fg');
      await this.showWonItem(won);
    });
    this.showGlist();
  }

  /** Plays ten draws. The belt is hidden until `showGlist`. */
  async showTenReward(info: Pick<Body<'TanBaoInfo'>, 'items'>): Promise<void> {
    await this.playAnimation(async () => {
      this.gList.visible = this.viewNode.visible = false;
      await this.playLightEffect(this.guangNode, 'kuang_fg');
      await this.showWonItem(info.items[0]);
    });
  }

  showGlist(): void {
    this.gList.visible = this.viewNode.visible = true;
    this.gList.startAutoScroll(IDLE_SPEED, -1, -1);
  }

  private async playAnimation(run: () => Promise<void>): Promise<void> {
    this.isTween = true;
    this.gList.stopAutoScroll();
    try {
      await run();
    } catch (error) {
      report('belt', error);
    }
    this.isTween = false;
  }

  private async showWonItem(item: ItemRecord | undefined): Promise<void> {
    const { node } = this.animItem;
    this.animItem.init(item);
    this.animItem.visible = true;
    node.pivot.set(CELL_SIZE / 2);
    node.position.set(CELL_SIZE / 2);
    await animate(node, this)
      .to(ANIM_DURATION, { scale: SCALE_RATIO }, 'backOut')
      .delay(STAY_DURATION)
      .to(ANIM_DURATION, { scale: 1 })
      .start().finished;
    this.animItem.visible = false;
  }

  /** Plays a light effect once. */
  private async playLightEffect(light: UISpineComp, action: string): Promise<void> {
    light.visible = true;
    await this.waitUntilDoneOrTimeout(MAX_FLASH_SECONDS, (done) => {
      light.play(LIGHTS_MODEL, '', () => light.playAni2(action, 0, done), 'default', false);
    });
    if (light.isValid) light.visible = false;
  }

  /** Waits until `begin` calls its callback, but not longer than the given number of seconds. */
  private waitUntilDoneOrTimeout(seconds: number, begin?: (done: () => void) => void): Promise<void> {
    return new Promise((done) => {
      const stop = this.scheduleOnce(done, seconds);
      begin?.(() => {
        stop();
        done();
      });
    });
  }

  private get beltPrizes(): readonly Readonly<JackpotRow>[] {
    return table<JackpotRow>(this.tab.prizes)
      .all()
      .filter(({ treasureType }) => treasureType === TreasureType.STANDARD);
  }

  private drawsToFillBar(round: number): number {
    const rows = table<RoundRow>(this.tab.rounds).all();
    return rows.find(({ roundNum }) => roundNum === round)?.changeDrawNum ?? 1;
  }
}

import { table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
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
import { type JackpotRow, type RoundRow, Vault } from './tables';
import { BELT, FLOOR, gate, LIGHTS, WHEEL, workshop } from './workshop';

const CELL = 112;
const GATE = { width: 148, height: 166 } as const;
const [IDLE, FAST] = [20, 2000];
const ANIM_DURATION = 0.2;
const SCALE_RATIO = 1.2;
const STAY_DURATION = 0.2;
/** Seconds after which nobody waits any longer for the belt, and for a light whose model may not have come. */
const [LONGEST_RUN, LONGEST_FLASH] = [6, 1.2];

const toTheMiddle = { position: 'absolute', left: '50%' } as const;

/** A belt that never stops; one thing of it is yours. */
export class TBItemSript extends Box {
  /** Something is drawn. */
  isTween = false;
  private readonly runner = new UISpineComp();
  private readonly smith = new UISpineComp();
  private readonly gList = new List<ItemCell, ItemRecord>({
    name: 'gList',
    horizontal: true,
    cyclic: true,
    gap: 22,
    makeRow: () => uiServices.createItemCell(CELL),
    renderCallback: (cell, _index, item) => cell.init(item),
    style: { position: 'absolute', left: 18, right: 18, top: BELT - CELL - 12, height: CELL + 12 },
  });
  private readonly animItem = uiServices.createItemCell(CELL);
  private readonly tbPrass = make(ProgressBar, { kind: 'energy', text: '', style: { alignSelf: 'stretch' } });
  /** Stands round whatever is taken. */
  private readonly viewNode = make(Painting, {
    makeDrawing: gate,
    style: { ...toTheMiddle, ...GATE, marginLeft: -GATE.width / 2, top: BELT - GATE.height + 4 },
  });
  /** The light of the gate, and that of the bar. */
  private readonly guangNode = new UISpineComp();
  private readonly animItemNode = new UISpineComp();
  private done = 0;
  private need = 1;

  constructor(
    private readonly tab: BeltTab,
    /** The address of a picture in place of the workshop. */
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
    // The belt stays below it.
    <Poster over={[this.runner, this.smith]} src={this.banner} style={{ height: FLOOR + 10 }} />,
    [this.gList, this.viewNode],
    <Box style={{ ...toTheMiddle, top: BELT - GATE.height / 2 + 4 }}>{this.guangNode}</Box>,
    <Box style={{ ...toTheMiddle, marginLeft: -CELL / 2, top: BELT - CELL - 6, width: CELL, height: CELL }}>
      {this.animItem}
    </Box>,
    <Column align="center" gap={10} style={{ position: 'absolute', left: 34, right: 34, top: BELT + 64 }}>
      <Label look="plate" color={textColor.ink.text} text="Unlock Premium Vault when progress is full" />
      {this.tbPrass}
      <Box style={{ ...toTheMiddle, bottom: 14 }}>{this.animItemNode}</Box>
    </Column>,
  ];

  override onLoad(): void {
    this.runner.play('monster/boar2', 'walk');
    this.smith.play('player/dwarf_warrior', 'blink');
    // Dark until they are needed, and there by then.
    for (const light of [this.guangNode, this.animItemNode]) light.play(LIGHTS);
  }

  override onEnable(): void {
    if (!this.isTween) this.gList.startAutoScroll(IDLE, -1, -1);
  }

  override onDisable(): void {
    if (!this.isTween) this.gList.stopAutoScroll();
  }

  override onResize(width: number): void {
    this.smith.node.position.set(width - 92, FLOOR - 6);
  }

  initInfo({ tanBaoLunCi, tanBaoCount }: Body<'TanBaoInfo'>): void {
    this.initPrize(tanBaoCount, this.needOf(tanBaoLunCi));
    if (!this.gList.numItems) this.gList.setData(this.onBelt.map(({ reward }) => toItem(reward[0]!)));
  }

  /** Of the draws that open the other vault. */
  initPrize(count: number, need: number): void {
    Object.assign(this, { done: count, need });
    this.tbPrass.part = count / need;
    this.tbPrass.text = `${count}/${need}`;
  }

  async updatePrizeDisplay(count: number, need: number): Promise<void> {
    Object.assign(this, { done: count, need });
    this.tbPrass.text = `${count}/${need}`;
    this.tbPrass.runTo(count / need);
    await this.atMost(ANIM_DURATION);
  }

  /** The bar is full. */
  showJinDuSpine(_x: number, done: () => void): void {
    this.shine(this.animItemNode, 'jindutiao').then(done);
  }

  /** So many draws more. On the way the bar may have been full. */
  async goOn({ tanBaoLunCi, tanBaoCount }: Body<'TanBaoInfo'>, draws: number): Promise<void> {
    const need = this.needOf(tanBaoLunCi);
    if (tanBaoCount !== this.done + draws) {
      await this.updatePrizeDisplay(this.need, this.need);
      await new Promise<void>((done) => this.showJinDuSpine(0, done));
      this.initPrize(0, need);
    }
    await this.updatePrizeDisplay(tanBaoCount, need);
  }

  /** One fast round, then it jumps up. */
  async showTBOnce(info: Pick<Body<'TanBaoInfo'>, 'items'>): Promise<void> {
    await this.reveal(async () => {
      const [won] = info.items;
      const place = this.onBelt.findIndex(
        ({ reward }) => reward[0]![0] === won?.tempId && Number(reward[0]![1]) === won.count,
      );
      if (!motion.isReduced) await this.atMost(LONGEST_RUN, (done) => this.gList.startAutoScroll(FAST, 1, place, done));
      await this.shine(this.guangNode, 'kuang_fg');
      await this.pop(won);
    });
    this.showGlist();
  }

  /** The belt is empty until `showGlist`. */
  async showTenReward(info: Pick<Body<'TanBaoInfo'>, 'items'>): Promise<void> {
    await this.reveal(async () => {
      this.gList.visible = this.viewNode.visible = false;
      await this.shine(this.guangNode, 'kuang_fg');
      await this.pop(info.items[0]);
    });
  }

  showGlist(): void {
    this.gList.visible = this.viewNode.visible = true;
    this.gList.startAutoScroll(IDLE, -1, -1);
  }

  private async reveal(run: () => Promise<void>): Promise<void> {
    this.isTween = true;
    this.gList.stopAutoScroll();
    try {
      await run();
    } catch (error) {
      report('belt', error);
    }
    this.isTween = false;
  }

  private async pop(item: ItemRecord | undefined): Promise<void> {
    const { node } = this.animItem;
    this.animItem.init(item);
    this.animItem.visible = true;
    node.pivot.set(CELL / 2);
    node.position.set(CELL / 2);
    await move(node, this)
      .to(ANIM_DURATION, { scale: SCALE_RATIO }, 'backOut')
      .delay(STAY_DURATION)
      .to(ANIM_DURATION, { scale: 1 })
      .start().finished;
    this.animItem.visible = false;
  }

  /** A light that plays once. */
  private async shine(light: UISpineComp, action: string): Promise<void> {
    light.visible = true;
    await this.atMost(LONGEST_FLASH, (done) => {
      light.play(LIGHTS, '', () => light.playAni2(action, 0, done), 'default', false);
    });
    if (light.isValid) light.visible = false;
  }

  /** What doesn't end by itself has ended after so many seconds. */
  private atMost(seconds: number, begin?: (done: () => void) => void): Promise<void> {
    return new Promise((done) => {
      const stop = this.scheduleOnce(done, seconds);
      begin?.(() => {
        stop();
        done();
      });
    });
  }

  private get onBelt(): readonly Readonly<JackpotRow>[] {
    return table<JackpotRow>(this.tab.prizes)
      .all()
      .filter(({ treasureType }) => treasureType === Vault.STANDARD);
  }

  private needOf(round: number): number {
    const rows = table<RoundRow>(this.tab.rounds).all();
    return rows.find(({ roundNum }) => roundNum === round)?.changeDrawNum ?? 1;
  }
}

import { EventType } from '../../../core/events/event-type';
import { SetManager } from '../../../core/set-manager';
import { table } from '../../../core/tables/table';
import type { Child, Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { priceOf } from '../../../items/widgets/prices';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Checkbox } from '../../../ui/kit/form';
import { Foot } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { textColor } from '../../../ui/kit/theme';
import { type SignSum, SignTrack } from '../../../ui/offers/sign-track';
import { TimePill } from '../../../ui/offers/time-pill';
import { PopManager } from '../../../ui/popups/pop-manager';
import { boxStateOf } from '../../../ui/rewards/gift-state';
import { toItem } from '../../../ui/rewards/reward-entry';
import { uiServices } from '../../../ui/services';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { FeastView } from '../feast-view';
import type { BeltTab, BoxesTab } from './tab';
import type { HuntSumRow } from './tables';

const MULTI_DRAW_COUNT = 10;
/** Seconds after a draw in which no other one can begin. */
const DRAW_PAUSE_SECONDS = 0.5;
/** Size of the cell with the last milestone's reward. */
const LAST_REWARD_SIZE = 48;
/** Number of milestones in view: the first ones, and the last ones as soon as the first are claimed. */
const SHOWN_MILESTONES = 5;

type HuntInfo = Pick<Body<'TanBaoInfo'>, 'xunBaoSumCount' | 'leijiReward'>;

/** Base of the pages on which draws cost tickets. The number of draws has milestones with additional rewards. */
export abstract class HuntView<Kind extends 'boxes' | 'belt', Info extends HuntInfo> extends FeastView<Kind> {
  protected abstract readonly game: Child;
  protected abstract readonly words: { skip: string; hint: string };
  protected info?: Info;
  private isCanXunBao = true;
  private isBusy = false;
  private readonly lbJuanCount = make(Label, { name: 'lbJuanCount', look: 'heading', color: textColor.ink.text });
  private readonly sums = make(Column, {});
  private readonly tags = [make(Box, {}), make(Box, {})] as const;
  private readonly draws = [
    make(Button, {
      name: 'button_one',
      text: 'Treasure Hunt x1',
      grow: 1,
      children: this.tags[0],
      onTap: () => this.beginDraw(1),
    }),
    make(Button, {
      name: 'button_ten',
      text: 'Treasure Hunt x10',
      grow: 1.1,
      children: this.tags[1],
      onTap: () => this.beginDraw(MULTI_DRAW_COUNT),
    }),
  ] as const;
  private readonly btnContinue = make(Button, {
    name: 'button_continue',
    text: 'Go on',
    look: 'primary',
    grow: 1,
    visible: false,
    onTap: (button) => this.continueDraw(button),
  });
  private readonly skip = make(Checkbox, {
    name: 'button_skip',
    onBeforeChange: (on) => !on || this.confirmSkipping(),
    onChange: (on) => SetManager.setConfig(this.huntTab.skip, Number(on)),
  });

  view = () => {
    for (const tag of this.tags) tag.style = { position: 'absolute', left: 0, right: 0, top: 0 };
    this.skip.text = this.words.skip;
    return [
      <Box grow={1}>
        {this.game}
        <Row
          name="tickets"
          skin="pill"
          gap={8}
          style={{ position: 'absolute', left: 14, top: 14, height: 52, paddingLeft: 8, paddingRight: 14 }}
          onTap={() => this.buyTickets()}
        >
          <Image src={priceOf(...this.manager.costOf()).picture!} style={{ width: 44, height: 44 }} />
          {this.lbJuanCount}
          <SkinPicture skin="plusLight" />
        </Row>
        <Column style={{ position: 'absolute', right: 12, top: 14 }}>
          <EdgeButton
            name="button_preview"
            icon="view"
            text="Preview"
            onTap={() => LayerManager.showDlgById(this.huntTab.preview)}
          />
        </Column>
        {this.makeLastReward()}
        <TimePill timer={this.timer} at={{ right: 12, bottom: 12 }} />
      </Box>,
      this.sums,
      <Foot
        line={
          <Row justify="space-between" gap={16} style={{ height: 50, paddingHorizontal: 10, marginBottom: 14 }}>
            {this.skip}
            <Label look="small" color={textColor.vellum.muted} align="right" text={this.words.hint} fit />
          </Row>
        }
      >
        {[this.draws, this.btnContinue]}
      </Foot>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.showPrices(), { on: [EventType.ITEM_CHANGE] });
  }

  override refresh(): void {
    this.isCanXunBao = true;
    super.refresh();
  }

  /** Whether a draw is running. */
  get busy(): boolean {
    return this.isBusy;
  }

  set busy(isBusy: boolean) {
    this.isBusy = isBusy;
    for (const button of this.draws) button.busy = isBusy;
  }

  protected override requestState(): void {
    NetClient.sendMsg(this.huntTab.state);
  }

  protected handleInfo(info: Info): void {
    this.info = info;
    this.draw();
  }

  protected draw(): void {
    this.showPrices();
    this.skip.on = this.isSkipping;
    const { xunBaoSumCount = 0, leijiReward = [] } = this.info ?? {};
    const page =
      leijiReward.length > SHOWN_MILESTONES &&
      leijiReward.slice(0, SHOWN_MILESTONES).every(({ intValue }) => intValue === 2);
    const rows = table<HuntSumRow>(this.huntTab.sums).all();
    const sums = rows
      .slice(...(page ? [-SHOWN_MILESTONES] : [0, SHOWN_MILESTONES]))
      .map(({ id, count, item }): SignSum => {
        const state = leijiReward.find(({ strValue }) => strValue === id)?.intValue;
        return { id, count, item: item[0]!, state: state === undefined ? state : boxStateOf(state) };
      });
    this.fill(this.sums, { count: xunBaoSumCount, sums }, (track) => (
      <SignTrack
        text="Treasure Hunt"
        unit="time"
        {...track}
        onClaim={({ id }, prize) => {
          const row = rows.findIndex((one) => one.id === id);
          this.claimMilestone(row, prize, () => PopManager.showRewardPanel(rows[row]!.item));
        }}
      />
    ));
  }

  /** Makes the sign with the last milestone and its reward. */
  private makeLastReward(): Child {
    const last = table<HuntSumRow>(this.huntTab.sums).all().at(-1);
    if (!last) return undefined;
    const cell = uiServices.createItemCell(LAST_REWARD_SIZE);
    cell.init(toItem(last.item[0]!));
    return (
      <Row gap={10} style={{ position: 'absolute', left: 14, bottom: 12 }}>
        {cell}
        <Label name="lbEndCount" look="plate" color={textColor.ink.text} text={`Reward after ${last.count} times`} />
      </Row>
    );
  }

  /** Data that both kinds of tabs have. */
  private get huntTab(): BoxesTab | BeltTab {
    return this.tab as BoxesTab | BeltTab;
  }

  /** Shows a button that continues an unfinished draw, in place of the buttons for new draws. */
  protected set isPending(isPending: boolean) {
    this.btnContinue.visible = isPending;
    for (const button of this.draws) button.visible = !isPending;
  }

  protected get isSkipping(): boolean {
    return SetManager.getConfigVal(this.huntTab.skip, 0) === 1;
  }

  protected abstract startDraw(count: number): void;
  /** Claims the milestone in the given row of `sums`. */
  protected abstract claimMilestone(row: number, prize: Component, thank: () => void): void;
  protected continueDraw(_button: Button): void {}

  private beginDraw(count: number): void {
    if (!this.isCanXunBao) return;
    this.isCanXunBao = false;
    this.scheduleOnce(() => {
      this.isCanXunBao = true;
    }, DRAW_PAUSE_SECONDS);
    this.startDraw(count);
  }

  private showPrices(): void {
    this.lbJuanCount.text = `${priceOf(...this.manager.costOf()).have}`;
    const prices = [1, MULTI_DRAW_COUNT].map((draws) => priceOf(...this.manager.costOf(draws)));
    const best = prices.findLastIndex(({ have, need }) => have >= need);
    for (const [i, { have, need, picture }] of prices.entries()) {
      this.tags[i]!.replaceChildren(<PriceTag picture={picture} text={`${need}`} isShort={have < need} />);
      this.draws[i]!.look = i === best ? 'primary' : 'secondary';
    }
  }

  /** Asks the player whether draws may skip the animation. Only a confirmation ticks the checkbox. */
  private confirmSkipping(): boolean {
    PopManager.showPop(
      'Skip treasure hunt animation and claim rewards directly',
      () => this.isValid && this.skip.change(true),
      null,
      { title: 'Tip:', okStr: 'Confirm', cancelStr: 'Cancel' },
    );
    return false;
  }
}

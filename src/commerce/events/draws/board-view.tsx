import { EventType } from '../../../core/events/event-type';
import { services } from '../../../core/services';
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { itemPicture } from '../../../items/model/item-rows';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import type { Exhibit } from '../../../ui/kit/showcase/exhibit';
import { Stage } from '../../../ui/kit/showcase/stage';
import { textColor } from '../../../ui/kit/theme';
import { MsgBoard } from '../../../ui/messages/msg-board';
import { PopManager } from '../../../ui/popups/pop-manager';
import { uiServices } from '../../../ui/services';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { exhibitOfItem } from '../../widgets/item-exhibit';
import { feastPictureUrl } from '../feast-head';
import { FeastView } from '../feast-view';
import type { FeastPrizeRow, FeastTileRow, Pair } from '../tables';
import type { GrandPrizeChoice } from './big-prize-dlg';
import { type Board, boardOf, GRAND_PRIZE_TYPE } from './board';
import type { BoardState } from './board-state';
import { GrandPrize } from './grand-prize';
import { type CardFace, Tile } from './tile';

type RewardItems = readonly { tempId: string; count: number }[];

/** Seconds from the turn of a card until its rewards are listed. */
const REVEAL_SECONDS = 0.5;
const { muted, text } = textColor.vellum;

const noPrize: Exhibit = {
  name: 'Grand Prize',
  quality: 5,
  state: 'owned',
  picture: '',
  note: 'Pick the one you want',
};

function prizeOnStage([tempId, count]: Pair, note = 'Grand Prize'): Exhibit {
  const exhibit = exhibitOfItem(tempId);
  return { ...exhibit, name: Number(count) > 1 ? `${exhibit.name} ×${count}` : exhibit.name, note };
}

/**
 * Returns the chosen prize for the stage. The note says if the player has got the thing elsewhere since, as another
 * prize can still be chosen.
 */
const prizeToWin = (thing: Pair): Exhibit => prizeOnStage(thing, uiServices.ownedNote(thing[0]) || undefined);

function makePrizePicture({ award: [thing] }: Readonly<FeastPrizeRow>, isFirst: boolean) {
  const size = isFirst ? 168 : 124;
  return <Image src={itemPicture(thing![0])} style={{ width: size, height: size }} />;
}

/** Page with cards that each hide a reward. One of them hides the grand prize, which stands on the stage. */
export class BoardView extends FeastView<'board', BoardState> {
  private readonly rows = table<FeastTileRow>(this.tab.tiles).all();
  private readonly round = make(Label, { name: 'lbLun', look: 'caption', color: muted });
  private readonly held = make(Label, { name: 'lbTicketNum', look: 'heavy', color: text });
  private readonly hint = make(Label, { look: 'heavy', color: text });
  private readonly btnAdd = make(Button, {
    name: 'button_add',
    text: 'Choose',
    look: 'primary',
    style: { width: 260 },
    onTap: () => this.openPrizeDialog(),
  });
  /** Pictures of the three best prizes, shown until the player has chosen one. */
  private readonly bestPrizes = make(Row, { justify: 'center', align: 'flex-end', gap: 18 });
  private readonly choice = <Row justify="center">{this.bestPrizes}</Row>;
  private readonly btnChange = (
    <EdgeButton name="button_changePrize" icon="refresh" text="Change" onTap={() => this.openPrizeDialog()} />
  );
  private readonly stage = make(Stage, {
    left: this.tab.odds && (
      <EdgeButton
        name="button_chance"
        icon="info"
        text="Chances"
        onTap={() => LayerManager.showDlgById(this.tab.odds!)}
      />
    ),
    right: this.btnChange,
    over: (
      <Column align="center" gap={14} style={{ position: 'absolute', left: 0, right: 0, bottom: 150 }}>
        {[this.choice, this.btnAdd]}
      </Column>
    ),
  });
  /** Picture that is shown until the player has chosen a prize. */
  private readonly poster = make(Poster, { over: [this.choice] });
  private readonly tiles = this.rows.map((row) =>
    make(Tile, {
      name: `tile${row.pos}`,
      picture: feastPictureUrl(`${this.feast.name}_back`),
      onTurn: (tile) => this.turnTile(tile, row.pos),
    }),
  );
  /**
   * Draws of the player: the number of those whose items haven't arrived yet, the ids of the rewards, and the items.
   */
  private pendingDraws = 0;
  private foundIds: string[] = [];
  private receivedItems: RewardItems[] = [];
  private shownRound = 0;
  private isAsking = false;
  private prizeScreen?: Component;

  view = () => {
    this.timer.color = muted;
    this.timer.look = 'caption';
    this.stage.plaque.facts = [
      { icon: 'refresh', text: this.round },
      { icon: 'time', text: this.timer },
    ];
    this.stage.theatre.node.addChild(this.poster.node);
    const [tempId, price] = this.manager.costOf();
    return [
      this.stage,
      <Row gap={10} style={{ height: 60 }}>
        <Row
          name="ticket"
          gap={10}
          style={{ height: 60 }}
          onTap={({ node: target }) =>
            TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId }, target })
          }
        >
          <Image src={itemPicture(tempId)} style={{ width: 48, height: 48 }} />
          <Column gap={2}>
            <Label look="small" color={muted} text={`Each draw: ${price}`} />
            <Row gap={6}>{[<Label look="small" color={muted} text="You have:" />, this.held]}</Row>
          </Column>
        </Row>
        <Row
          name="button_buy"
          skin="secondarySmall"
          justify="center"
          style={{ width: 60, height: 60, paddingBottom: 6 }}
          onTap={() => this.buyTickets()}
        >
          <SkinPicture skin="plus" />
        </Row>
        <Column grow={1} align="flex-end" gap={2}>
          {this.hint}
          <Label look="small" color={muted} text="All roles in same server share Draw count." fit />
        </Column>
      </Row>,
      <Box style={{ flexWrap: 'wrap', gap: 9 }}>{this.tiles}</Box>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    const [first, ...others] = table<FeastPrizeRow>(this.tab.prizes).all().slice(0, 3);
    this.bestPrizes.replaceChildren(
      [others[0], first, others[1]].flatMap((row) => (row ? makePrizePicture(row, row === first) : [])),
    );
    drawnBy(this, () => this.showTicketCount(), { on: [EventType.ITEM_CHANGE] });
    this.on.addEvent(this.tab.state, (code) => {
      if (code === 0 && this.visible && this.board?.isGrandFound) this.offerNextRound('Grand prize claimed!');
    });
    this.on.handleMessage(MsgId.S2C_44, ({ items }) => {
      if (!this.pendingDraws) return;
      this.pendingDraws--;
      this.receivedItems.push(items);
      this.showNextRewards();
    });
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.ShowReward && this.visible && this.board?.isCleared)
        this.offerNextRound('Cleared all rewards!');
    });
  }

  override onDestroy(): void {
    this.prizeScreen?.destroy();
    super.onDestroy();
  }

  override refresh(): void {
    super.refresh();
    this.showTicketCount();
  }

  protected override requestState(): void {
    // After a reconnect, answers to earlier draws don't come any more.
    this.pendingDraws = 0;
    this.foundIds = [];
    this.receivedItems = [];
    NetClient.sendMsg(this.tab.state);
  }

  private get board(): Board | undefined {
    const { info } = this.state;
    return info && boardOf(info, this.rows);
  }

  private get prize(): Readonly<FeastPrizeRow> | undefined {
    return table<FeastPrizeRow>(this.tab.prizes).get(this.board?.chosen ?? '');
  }

  protected draw(): void {
    const { board, prize } = this;
    if (!board) return;
    const { round, isGrandFound, isCleared } = board;
    this.round.text = `Round ${round}`;
    const advice = prize ? 'Click tiles for draw' : 'Choose a grand prize first';
    this.hint.text = isCleared ? "You've claimed all rewards" : advice;
    const onStage = isGrandFound ? prizeOnStage : prizeToWin;
    this.stage.show(prize ? onStage(prize.award[0]!) : noPrize);
    this.btnAdd.visible = this.bestPrizes.visible = !prize;
    this.poster.src = prize ? '' : this.bannerUrl('xunbao');
    this.btnChange.visible = !!prize && !isGrandFound;
    const isSame = round === this.shownRound;
    for (const [i, row] of this.rows.entries()) this.tiles[i]!.show(this.faceOf(row, board), isSame);
    this.shownRound = round;
  }

  /** Returns what a card shows. Before the player has chosen a prize all cards are face up, to show what there is. */
  private faceOf(row: Readonly<FeastTileRow>, { chosen, found }: Board): CardFace {
    const id = found.get(row.pos);
    if (chosen && !id) return 'back';
    const shown = id ? this.rows.find((one) => one.id === id) : row;
    const isGrand = shown?.type === GRAND_PRIZE_TYPE;
    return { isGrand, thing: isGrand ? this.prize?.award[0] : shown?.award[0] };
  }

  private showTicketCount(): void {
    this.held.text = `${services.getAllItemCountById(this.manager.costOf()[0])}`;
  }

  private openPrizeDialog(): void {
    const callback = (str: string) => {
      if (str) sendRequest(this, this.tab.choose, { str }, () => this.state.applyChange({ bigRewardId: str }));
    };
    LayerManager.showDlgById(this.tab.choice, {
      selItemInfo: this.board?.chosen ?? null,
      callback,
    } satisfies GrandPrizeChoice);
  }

  private turnTile(tile: Tile, it: number): void {
    if (tile.busy) return;
    this.pendingDraws++;
    const turned = ({ str }: { str: string }) => {
      this.foundIds.push(str);
      this.showNextRewards();
      const list = [...(this.state.info?.prize?.list ?? []), { intValue: it, strValue: str }];
      this.state.applyChange({ prize: { list } });
    };
    sendRequest(tile, this.tab.turn, { it }, turned, () => {
      this.pendingDraws--;
      this.offerTickets();
    });
  }

  /** Shows the rewards of a draw when both the answer and the items are there. Either can come first. */
  private showNextRewards(): void {
    if (!this.foundIds.length || !this.receivedItems.length) return;
    const [found, goods] = [this.foundIds.shift()!, this.receivedItems.shift()!];
    this.scheduleOnce(() => this.visible && this.showRewards(found, goods), REVEAL_SECONDS);
  }

  private showRewards(found: string, goods: RewardItems): void {
    const { prize } = this;
    if (!prize || this.rows.find(({ id }) => id === found)?.type !== GRAND_PRIZE_TYPE)
      PopManager.showRewardPanel(goods);
    else this.showGrandPrize(prize.award[0]!);
  }

  private showGrandPrize(thing: Pair): void {
    const layer = LayerManager.instance?.TopLayer;
    if (!layer) return;
    const isLast = !!this.board?.isCleared;
    const end = () => {
      this.prizeScreen?.destroy();
      this.prizeScreen = undefined;
    };
    end();
    this.prizeScreen = (
      <GrandPrize
        prize={prizeOnStage(thing)}
        question={nextRoundQuestion(isLast)}
        colours={[this.feast.cloth, '#FFC2CF', '#F7C64B', '#FFFDF6']}
        onStay={isLast ? undefined : end}
        onNext={() => {
          end();
          this.beginNextRound();
        }}
      />
    );
    layer.children = this.prizeScreen;
    MsgBoard.instance?.clearGains();
  }

  private offerNextRound(news: string): void {
    if (this.isAsking || this.prizeScreen) return;
    this.isAsking = true;
    const isLast = !!this.board?.isCleared;
    const end = (isNext: boolean) => () => {
      this.isAsking = false;
      if (isNext && this.isValid) this.beginNextRound();
    };
    const looks = { btnNum: isLast ? 1 : 2, showClose: !isLast };
    PopManager.showPop(`${news} ${nextRoundQuestion(isLast)}`, end(true), end(false), looks);
  }

  private beginNextRound(): void {
    sendRequest(this, this.tab.reset, {}, () => {
      this.shownRound = 0;
      this.state.applyChange({ bigRewardId: '', prize: { list: [] } });
      this.requestState();
    });
  }
}

const nextRoundQuestion = (isLast: boolean): string =>
  isLast ? 'Click [Confirm] to Reset pool!' : 'Reset pool for next round?';

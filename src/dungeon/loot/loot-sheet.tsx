import { COLOR_CONST } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { slideIn } from '../../ui/kit/animations';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Page, Row } from '../../ui/kit/box';
import { flyTo } from '../../ui/kit/flight';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { IconButton } from '../../ui/kit/icon-button';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { TabButton } from '../../ui/kit/tabs';
import { textColor } from '../../ui/kit/theme';
import { MsgBoard } from '../../ui/messages/msg-board';
import { uiServices } from '../../ui/services';
import { DataItemLayout } from '../../ui/widgets/data-item-layout';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { fubenBossTable } from '../tables';
import { choosePiece } from './choosing';
import { currentLoot } from './current-loot';
import { LogLine } from './log-line';
import { bidsOf, isFinalResult, isGroupOpen, isGroupOver, type Loot, type LootGroup, LootType, winnerOf } from './loot';
import { LootRow } from './loot-row';
import { CHOOSE_TEXT, logLine, lootRuleText, resultLine } from './loot-texts';
import { LootMember, portraitDataOf } from './member';
import { describeLootRow } from './row-state';

/** Height of the sheet if several members compete for the pieces. */
const SHARED_LOOT_HEIGHT = 992;
const TABS_HEIGHT = 74;
const SECOND_MS = 1000;
/**
 * The time bar is empty this many milliseconds before the real end if members compete, so that nobody chooses too late.
 */
const EARLY_END_MS = 2 * SECOND_MS;
/** Number of last seconds in which the time is shown in red. */
const WARNING_SECONDS = 5;
const TIME_UPDATE_SECONDS = 0.2;
const PRIZE_SIZE = 98;
/** Height of the row with the members and their dice. */
const MEMBERS_HEIGHT = 182;

/** Sheet in which the loot of a boss is given away: the pieces, and below them the members who can get them. */
export class LootSheet extends BaseDialog {
  override kind = 'sheet' as const;
  override staysOnTravel = true;
  override closesOutside = true;
  override staysOnMapChange = true;
  private tab = new Tab();
  private readonly tabs = make(Box, {
    children: this.tab,
    style: { position: 'absolute', left: 0, right: 0, top: 12, height: TABS_HEIGHT },
  });
  private readonly timeBar = make(ProgressBar, { name: 'timeBar', kind: 'layerGold', text: '', grow: 1 });
  private readonly awards = make(Row, {
    name: 'nodePersonAward',
    skin: 'row',
    gap: 9,
    visible: false,
    style: { position: 'absolute', right: 22, top: 84, padding: 14 },
  });
  private readonly btnAward = make(IconButton, {
    name: 'button_award',
    icon: 'gifts',
    onTap: () => {
      this.awards.visible = !this.awards.visible;
    },
  });
  private readonly rows = [0, 1, 2].map((row) =>
    make(LootRow, { index: row, onChoose: (num: number) => this.choosePiece(row, num) }),
  );
  private readonly members: LootMember[] = [];
  private readonly nodePerson = make(Row, { name: 'nodePerson', gap: 4, align: 'flex-start' });
  private readonly rule = make(Label, { look: 'caption', color: textColor.vellum.muted, align: 'center' });
  private readonly tips = make(RichText, { name: 'tips', look: 'heavy', align: 'center' });
  private readonly tipsTimer = make(RichText, { look: 'small', align: 'center', color: textColor.vellum.muted });
  private readonly msgList = new DataItemLayout({
    name: 'msgList',
    cell: LogLine,
    gap: 2,
    stickToEnd: true,
    unchanging: true,
    style: { height: 74 + SCROLL_PADDING, flexGrow: 0, flexBasis: 'auto' },
  });
  private readonly groupPage = make(Column, { gap: 12, children: this.rows });
  private readonly cover = make(Column, {
    skin: 'cover',
    style: { position: 'absolute', left: 8, right: 8, bottom: 10, padding: 12, paddingTop: TABS_HEIGHT + 8 },
  });
  /** Index of the group on the page, and of the group that was being given away when the page was drawn. */
  private shown = -1;
  private live = -1;
  /** Id of the member who had won the group when the page was drawn. Empty: nobody. */
  private winner = '';

  view = () => {
    const { cover } = this;
    cover.node.blocksTouch = true;
    cover.children = [
      <Page style={{ flexGrow: 1, padding: 22, paddingTop: 16, gap: 12 }}>
        <Row gap={14} style={{ height: 60 }}>
          <Icon icon="time" size={46} />
          {this.timeBar}
          {this.btnAward}
        </Row>
        {this.groupPage}
        <Column skin="sunk" gap={6} justify="center" style={{ padding: 12, minHeight: 112, flexGrow: 1 }}>
          {[this.rule, this.nodePerson, this.tips, this.tipsTimer]}
        </Column>
        {this.msgList}
        {this.awards}
      </Page>,
      this.tabs,
    ];
    return cover;
  };

  override onLoad(): void {
    super.onLoad();
    // Removes the messages about other items from the chest, which would cover the dice. The items are listed at the
    // end.
    MsgBoard.instance?.clearGains();
    // The sheet is a render group of its own, so that changes in the fight behind it don't make the sheet render again.
    this.node.isRenderGroup = true;
    const { FUBEN_REWARD_CHANGE, FUBEN_DULANG_TEQUAN } = EventType;
    drawnBy(this, () => this.draw(), {
      on: [FUBEN_REWARD_CHANGE, FUBEN_DULANG_TEQUAN, MsgId.S2C_206, MsgId.S2C_208],
      attributes: [NET_ATT.net_lv],
      money: true,
    });
    drawnBy(this, () => this.drawLog(), { on: [MsgId.S2C_205] });
    this.schedule(() => this.updateTime(), TIME_UPDATE_SECONDS);
  }

  /** Called for each new list. */
  override refresh(): void {
    for (const row of this.rows) row.resetBid();
    this.draw();
  }

  /** Folds the sheet away, so that the player can fight on. A button opens the sheet again. */
  override onClickCloseBtn(): void {
    currentLoot.foldSheet();
  }

  private draw(): void {
    const { loot } = currentLoot;
    if (!loot) return;
    const isNext = loot.live !== this.live;
    this.live = loot.live;
    this.drawTabs(loot);
    if (isNext) this.showGroup(loot.live);
    else this.drawGroup(loot, true);
  }

  private showGroup(index: number): void {
    const isFirst = this.shown < 0;
    this.shown = index;
    this.tab.selectIndexWithoutNotify(index);
    if (!isFirst) slideIn(this.groupPage.node);
    this.drawGroup(currentLoot.loot!, false);
  }

  private drawTabs(loot: Loot): void {
    if (loot.groups.length !== this.tab.getLen()) {
      this.tab = make(Tab, { tabs: loot.groups.map((_, i) => `Loot ${i + 1}`), style: { top: 0 } });
      this.tab.bindSelectHandler((index) => this.showGroup(index));
      this.tabs.replaceChildren(this.tab);
      this.tab.selectIndexWithoutNotify(Math.max(0, this.shown));
    }
    for (const [i, group] of loot.groups.entries()) this.drawWinner(loot, group, i);
  }

  /** Shows the winner's portrait on the tab of a group that is over. */
  private drawWinner({ mode, members }: Loot, group: LootGroup, index: number): void {
    const button = this.tab.getBtnNode(index)?.getComponent(TabButton);
    const winner = members.find(({ id }) => id === winnerOf(group));
    if (!button || !winner || mode !== 'shared' || button.node.getChildByLabel('winner')) return;
    const head = make(Head, { name: 'winner', size: 44, style: { marginLeft: 10 } });
    head.show(portraitDataOf(winner));
    button.children = head;
  }

  /** Puts a red dot on the tab of the group that is being given away, if the player looks at another group. */
  private markCurrentTab(loot: Loot): void {
    for (const i of loot.groups.keys()) {
      const button = this.tab.getBtnNode(i)?.getComponent(TabButton);
      const isMissed = loot.mode === 'shared' && i !== this.shown && isGroupOpen(loot, i);
      if (button && (isMissed || button.hasSeal)) button.seal.visible = isMissed;
    }
  }

  private drawGroup(loot: Loot, isSeen: boolean): void {
    const group = loot.groups[this.shown];
    if (!group) return;
    const winner = winnerOf(group);
    const isWon = isSeen && !!winner && !this.winner && loot.mode === 'shared';
    this.winner = winner;
    for (const [i, row] of this.rows.entries()) {
      row.visible = i < group.pieces.length;
      if (row.visible) row.show(describeLootRow(loot, this.shown, i));
    }
    this.drawMembers(loot, group, isSeen);
    this.drawDrops(loot);
    this.markCurrentTab(loot);
    this.rule.text = lootRuleText(loot);
    this.rule.visible = this.rule.text !== '';
    if (!isSeen) this.drawLog();
    this.updateTime();
    if (isWon) this.flyPrizeToWinner(loot, group);
  }

  private drawLog(): void {
    const { loot } = currentLoot;
    if (!loot) return;
    const logs = loot.mode === 'shared' ? loot.groups[this.shown]?.log : loot.groups.flatMap(({ log }) => log);
    this.msgList.visible = loot.mode === 'shared' || !!logs?.length;
    this.msgList.bindDatas((logs ?? []).map((log) => logLine(loot, log)));
  }

  private drawMembers({ members, type, mode }: Loot, group: LootGroup, isSeen: boolean): void {
    const shown = mode === 'shared' || members.length > 1 ? members : [];
    while (this.members.length < shown.length) {
      const heir = make(LootMember, { name: `heir${this.members.length}` });
      this.members.push(heir);
      this.nodePerson.children = heir;
    }
    // Reserves the height of the dice, so that nothing moves when the first one appears. Without dice the sheet is
    // lower, and more of the world is visible.
    this.nodePerson.style =
      mode === 'shared' ? { minHeight: MEMBERS_HEIGHT, marginTop: 16 } : { minHeight: 0, marginTop: 0 };
    this.nodePerson.visible = shown.length > 0;
    this.cover.style = { height: mode === 'shared' ? SHARED_LOOT_HEIGHT : 'auto' };
    const bids = bidsOf(group);
    for (const [i, heir] of this.members.entries()) {
      const member = shown[i];
      heir.visible = !!member;
      if (!member) continue;
      heir.setMember(member);
      heir.show(bids.get(member.id), mode === 'shared' ? type : undefined, isSeen);
      heir.isCrowned = mode === 'shared' && member.id === this.winner;
    }
  }

  private drawDrops({ monsterId }: Loot): void {
    const drops = fubenBossTable.get(monsterId)?.heroDiffPsnDrop ?? [];
    this.btnAward.visible = drops.length > 0;
    if (this.awards.node.nodes.length === drops.length) return;
    this.awards.replaceChildren(
      drops.map((tempId) => {
        const cell = uiServices.createItemCell(84);
        cell.init({ tempId });
        return cell;
      }),
    );
  }

  /** Updates everything that depends on the time left. */
  private updateTime(): void {
    const { loot } = currentLoot;
    const group = loot?.groups[this.shown];
    if (!loot || !group) return;
    const isShared = loot.mode === 'shared';
    const isOpen = isGroupOpen(loot, this.shown);
    const left = isOpen ? Math.max(0, group.end - SvrTimeUtils.svrCurTime) : 0;
    const seconds = Math.ceil(left / SECOND_MS);
    const spare = isShared ? EARLY_END_MS : 0;
    this.timeBar.part = (left - spare) / Math.max(SECOND_MS, group.span - spare);
    // Label of the time bar. Until the player has chosen, another text shows the seconds.
    const call = (group.asked?.row ?? group.accepted) < 0 ? 'Choose your loot' : `Time left: ${seconds} s`;
    this.timeBar.text = isOpen ? call : isGroupOver(loot, group) ? 'Ended' : 'Waiting';
    this.timeBar.color = isOpen && seconds <= WARNING_SECONDS ? textColor.ink.bad : textColor.ink.text;
    const red = HtmlUtils.addColor(`${seconds} s`, COLOR_CONST.RED);
    const { result } = group;
    // The result of a finished group stays visible. A bid can still be topped as long as there is time.
    const isTold = result && (isOpen || isFinalResult(loot, result));
    this.tips.text = isTold ? StringUtils.formatStr(resultLine(loot, result), red) : '';
    this.tips.visible = this.tips.text !== '';
    this.tipsTimer.text = left > 0 ? StringUtils.formatStr(CHOOSE_TEXT, red) : '';
    // At the end of shared loot this text disappears, so that a result with two lines fits.
    this.tipsTimer.visible = left > 0 || !isShared;
  }

  private choosePiece(row: number, num: number): void {
    const { loot } = currentLoot;
    const { selfId } = GlobalData;
    // The player has rolled already, so the die only repeats its animation.
    if (loot?.mode === 'shared' && loot.type === LootType.ROLL && loot.groups[this.shown]?.accepted === row)
      this.members[loot.members.findIndex(({ id }) => id === selfId)]?.die.roll();
    else choosePiece({ group: this.shown, row, num });
  }

  /** Moves the piece from its row to the portrait of the winner. */
  private flyPrizeToWinner({ members }: Loot, { pieces }: LootGroup): void {
    const heir = this.members[members.findIndex(({ id }) => id === this.winner)];
    const row = this.rows[pieces.findIndex(({ winner }) => winner?.value)];
    const item = pieces.find(({ winner }) => winner?.value)?.item;
    if (!heir || !row || !item) return;
    const { node } = this;
    const middleOf = (one: Node) => node.toLocal(one.toGlobal({ x: one.width / 2, y: one.height / 2 }));
    const prize = new Node('prize');
    const cell = uiServices.createItemCell(PRIZE_SIZE);
    cell.init(item);
    prize.addChild(cell.node).position.set(-PRIZE_SIZE / 2);
    prize.position.copyFrom(middleOf(row.cell.node));
    node.addChild(prize);
    heir.isCrowned = false;
    const onArrive = () => heir.isValid && heir.celebrateWin();
    flyTo(prize, middleOf(heir.head.node), { stays: 0.35, seconds: 0.45, onArrive });
  }
}

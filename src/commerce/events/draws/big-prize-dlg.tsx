import { EventType } from '../../../core/events/event-type';
import { table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { NetClient } from '../../../net/net-client';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import type { Feast } from '../feast';
import { managerOf } from '../managers';
import { countsOf } from '../offer-list';
import type { FeastPrizeRow } from '../tables';
import { canChoose, isUsedUp, quickChoice } from './board';
import type { BoardState } from './board-state';
import type { BoardTab } from './tab';

export interface GrandPrizeChoice {
  /** Id of the current grand prize. */
  selItemInfo: string | null;
  callback: (id: string) => void;
}

const DIALOG_WIDTH = 706;
const CELL_SIZE = 112;
const PRIZES_PER_LINE = 4;
const PRIZE_SIZE = { width: 140, height: 158 } as const;
const PRIZE_GAP = 14;
/** Number of lines in view. The list scrolls to the others. */
const VISIBLE_LINES = 4.5;
const listHeight = (lines: number) => lines * (PRIZE_SIZE.height + PRIZE_GAP) + 30;
const UNAVAILABLE_TINT = '#8A8A9A';
const { good, bad, muted } = textColor.vellum;
const PRIZE_CHOICE_HINT = 'Click icon to select final prize (click again for details)';

/** Dialog in which the player chooses the grand prize that lies under one of the cards. */
export class BigPrizeDlg extends BaseDialog<GrandPrizeChoice> {
  override kind = 'popup' as const;
  /** Says how to choose, or why the chosen prize is of no use to the player. */
  private readonly hint = make(Label, {
    name: 'lbHint',
    look: 'caption',
    align: 'center',
    wrap: true,
    style: { width: 560 },
  });
  private readonly shelf = make(Box, {
    name: 'list',
    justify: 'center',
    gap: PRIZE_GAP,
    style: { flexWrap: 'wrap', paddingVertical: 22 },
  });
  private readonly window = make(ScrollView, {
    style: { alignSelf: 'stretch', maxHeight: listHeight(VISIBLE_LINES) },
    children: this.shelf,
  });
  private readonly btnQuick = make(Button, {
    name: 'btn0',
    text: 'Quick Select',
    grow: 1,
    onTap: () => this.selectPrize(this.quickChoiceId),
  });
  private readonly btnOk = make(Button, {
    name: 'btn1',
    text: 'Confirm',
    look: 'primary',
    grow: 1.3,
    onTap: () => this.confirmPrize(),
  });
  private choice?: GrandPrizeChoice;
  private selected?: string;
  /** Number of times that the player has won each prize. `undefined` until the server has answered. */
  private had?: ReadonlyMap<string, number>;

  constructor(
    private readonly feast: Feast,
    private readonly tab: BoardTab,
  ) {
    super();
  }

  view = () => (
    <Popup
      title="Grand Prize"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 24, gap: 18 }}
    >
      {this.hint}
      {this.window}
      <Row gap={24} style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>
        {[this.btnQuick, this.btnOk]}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.window, 'sunk');
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestCounts());
  }

  override refresh(choice?: GrandPrizeChoice): void {
    this.choice = choice;
    // The list has its height from the start, so that nothing moves when the prizes appear.
    this.shelf.style = { minHeight: listHeight(Math.ceil(this.prizes.length / PRIZES_PER_LINE)) };
    this.selectPrize(choice?.selItemInfo ?? undefined);
    this.requestCounts();
  }

  private requestCounts(): void {
    NetClient.sendMsgCallBack(this.tab.had, undefined, (answer) => {
      if (!this.isValid) return;
      this.had = countsOf(answer?.list ?? []);
      this.selectPrize(this.selected);
    });
  }

  /** Prizes with their limits. Prizes without limits in the table can be chosen from the first round on. */
  private get prizes(): readonly Readonly<FeastPrizeRow>[] {
    const rows = table<FeastPrizeRow>(this.tab.prizes).all();
    return rows.map((row) => ({ ...row, round: row.round ?? 1, max: row.max ?? -1 }));
  }

  /** Number of the current round. 1 until the server has answered. */
  private get round(): number {
    return managerOf(this.feast).stateOf<BoardState>(this.tab).info?.curLun ?? 1;
  }

  /** Id of the prize for quick selection. Things that the player owns already are left out. */
  private get quickChoiceId(): string | undefined {
    const useful = this.prizes.filter(({ award: [thing] }) => !uiServices.ownedNote(thing![0]));
    return this.had && quickChoice(useful, this.had, this.round);
  }

  private selectPrize(id?: string): void {
    this.selected = id;
    this.btnOk.active = !!id;
    this.btnQuick.active = !!this.quickChoiceId;
    const [tempId = ''] = this.prizes.find((prize) => prize.id === id)?.award[0] ?? [];
    const owned = uiServices.ownedNote(tempId);
    this.hint.text = owned || PRIZE_CHOICE_HINT;
    this.hint.color = owned ? bad : muted;
    if (!this.had) return;
    this.shelf.replaceChildren(
      this.prizes.length ? (
        this.prizes.map((prize) => this.makePrize(prize, this.had?.get(prize.id) ?? 0))
      ) : (
        <Label color={muted} text="No eligible Gear" />
      ),
    );
  }

  private makePrize(prize: Readonly<FeastPrizeRow>, had: number) {
    const { id, award, round, max } = prize;
    const [tempId, count] = award[0]!;
    const isLater = round > this.round;
    const isOver = isUsedUp(prize, had);
    const cell = uiServices.createItemCell(CELL_SIZE);
    cell.init({ tempId, count: Number(count) });
    cell.selected = id === this.selected;
    // A second tap on the prize opens the item's details. So does the first one if the prize can't be chosen.
    if (id !== this.selected && canChoose(prize, had, this.round)) cell.registerHandler(() => this.selectPrize(id));
    if (isLater || isOver) cell.node.tint = UNAVAILABLE_TINT;
    const mark = isLater ? 'lock' : isOver ? 'done' : undefined;
    const size = isLater ? 50 : 64;
    const place = (CELL_SIZE - size) / 2;
    const sign = mark && <Icon icon={mark} size={size} style={{ position: 'absolute', left: place, top: place }} />;
    if (sign) sign.node.ignoresTouch = true;
    return (
      <Column name={`prize${id}`} align="center" gap={8} style={PRIZE_SIZE}>
        <Box style={{ width: CELL_SIZE, height: CELL_SIZE }}>{[cell, sign]}</Box>
        <Label
          look="chip"
          color={isLater ? muted : isOver ? bad : good}
          text={
            isLater ? `From round ${round}` : isOver ? 'Obtained' : max < 0 ? 'Unlimited' : `${max - had}/${max} left`
          }
        />
      </Column>
    );
  }

  private confirmPrize(): void {
    const { choice, selected } = this;
    this.close();
    if (selected && selected !== choice?.selItemInfo) choice?.callback(selected);
  }
}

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
import { dressScroller } from '../../../ui/kit/scroll';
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
  /** The one that lies there now. */
  selItemInfo: string | null;
  callback: (id: string) => void;
}

const WIDTH = 706;
const CELL = 112;
const IN_ROW = 4;
const PLACE = { width: 140, height: 158 } as const;
const GAP = 14;
/** So many lines are in view; the others follow the finger. */
const LINES = 4.5;
const highOf = (lines: number) => lines * (PLACE.height + GAP) + 30;
const LATER = '#8A8A9A';
const { good, bad, muted } = textColor.vellum;
const HINT = 'Click icon to select final prize (click again for details)';

/** What shall lie under one of the cards. */
export class BigPrizeDlg extends BaseDialog<GrandPrizeChoice> {
  override kind = 'popup' as const;
  /** How to choose, or why what he has chosen is of no use to him. */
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
    gap: GAP,
    style: { flexWrap: 'wrap', paddingVertical: 22 },
  });
  private readonly window = make(ScrollView, {
    style: { alignSelf: 'stretch', maxHeight: highOf(LINES) },
    children: this.shelf,
  });
  private readonly btnQuick = make(Button, {
    name: 'btn0',
    text: 'Quick Select',
    grow: 1,
    onTap: () => this.select(this.quick),
  });
  private readonly btnOk = make(Button, {
    name: 'btn1',
    text: 'Confirm',
    look: 'primary',
    grow: 1.3,
    onTap: () => this.confirm(),
  });
  private choice?: GrandPrizeChoice;
  private selected?: string;
  /** How often he has had each; nobody knows before the server has told. */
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
      style={{ width: WIDTH }}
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
    dressScroller(this.window, 'sunk');
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.ask());
  }

  override refresh(choice?: GrandPrizeChoice): void {
    this.choice = choice;
    // Nothing moves when the prizes come.
    this.shelf.style = { minHeight: highOf(Math.ceil(this.prizes.length / IN_ROW)) };
    this.select(choice?.selItemInfo ?? undefined);
    this.ask();
  }

  private ask(): void {
    NetClient.sendMsgCallBack(this.tab.had, undefined, (answer) => {
      if (!this.isValid) return;
      this.had = countsOf(answer?.list ?? []);
      this.select(this.selected);
    });
  }

  /** Without limits in their table all of them can be had, from the first round on. */
  private get prizes(): readonly Readonly<FeastPrizeRow>[] {
    const rows = table<FeastPrizeRow>(this.tab.prizes).all();
    return rows.map((row) => ({ ...row, round: row.round ?? 1, max: row.max ?? -1 }));
  }

  /** The first, as long as nobody has told. */
  private get round(): number {
    return managerOf(this.feast).stateOf<BoardState>(this.tab).info?.curLun ?? 1;
  }

  /** Nothing that he has from elsewhere. */
  private get quick(): string | undefined {
    const useful = this.prizes.filter(({ award: [thing] }) => !uiServices.ownedNote(thing![0]));
    return this.had && quickChoice(useful, this.had, this.round);
  }

  private select(id?: string): void {
    this.selected = id;
    this.btnOk.active = !!id;
    this.btnQuick.active = !!this.quick;
    const [tempId = ''] = this.prizes.find((prize) => prize.id === id)?.award[0] ?? [];
    const owned = uiServices.ownedNote(tempId);
    this.hint.text = owned || HINT;
    this.hint.color = owned ? bad : muted;
    if (!this.had) return;
    this.shelf.refill(
      this.prizes.length ? (
        this.prizes.map((prize) => this.makePlace(prize, this.had?.get(prize.id) ?? 0))
      ) : (
        <Label color={muted} text="No eligible Gear" />
      ),
    );
  }

  private makePlace(prize: Readonly<FeastPrizeRow>, had: number) {
    const { id, award, round, max } = prize;
    const [tempId, count] = award[0]!;
    const isLater = round > this.round;
    const isOver = isUsedUp(prize, had);
    const cell = uiServices.createItemCell(CELL);
    cell.init({ tempId, count: Number(count) });
    cell.selected = id === this.selected;
    // Touched again, or where there is nothing to choose, it tells about itself.
    if (id !== this.selected && canChoose(prize, had, this.round)) cell.registerHandler(() => this.select(id));
    if (isLater || isOver) cell.node.tint = LATER;
    const mark = isLater ? 'lock' : isOver ? 'done' : undefined;
    const size = isLater ? 50 : 64;
    const place = (CELL - size) / 2;
    const sign = mark && <Icon icon={mark} size={size} style={{ position: 'absolute', left: place, top: place }} />;
    if (sign) sign.node.ignoresTouch = true;
    return (
      <Column name={`prize${id}`} align="center" gap={8} style={PLACE}>
        <Box style={{ width: CELL, height: CELL }}>{[cell, sign]}</Box>
        <Label
          look="chip"
          color={isLater ? muted : isOver ? bad : good}
          text={isLater ? `Round ${round}` : isOver ? 'Obtained' : max < 0 ? 'Unlimited' : `${had}/${max} taken`}
        />
      </Column>
    );
  }

  private confirm(): void {
    const { choice, selected } = this;
    this.close();
    if (selected && selected !== choice?.selItemInfo) choice?.callback(selected);
  }
}

/*
 * Shows how the player stands in the weekly ranking, below a scene with the best players. The
 * parts that change are fields, which `view` puts in place; `refresh` asks the server, and
 * `showWeek` writes the answer into them. `showWeek` also stores the current percentage, which the
 * rewards button later passes to the rewards dialog. A reconnect runs `refresh` again.
 */
import { EventType } from '../../core/events/event-type';
import { DateUtils } from '../../core/time/date-utils';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import { PartyScene } from '../party-scene';
import { fubenTable } from '../tables';
import { figuresOf } from './teams';
import { percentText, rewardRangeText, topPercentText } from './week-texts';

const { good, muted } = textColor.vellum;

/** Scene with the five best players of the week. */
export class FubenWeekRankTopItem extends PartyScene {
  init(players: readonly Body<'ViewPlayer'>[]): void {
    this.party = figuresOf(players);
  }
}

interface WeekRankRowProps {
  title: string;
  /**
   * Rank as a percentage of all players, or 0 without one. It decides the right side of the row: 3
   * shows the position and the reward range, while 0 falls back to `rankText`, which gives
   * "Unranked", or "12 (Unranked)" if there is a position of 12.
   */
  percent: number;
  ranking: number;
  /**
   * Floor reached in that week. With 0 the line with floor and time is left out, and the row is 84
   * high instead of 124.
   */
  floor: number;
  /**
   * Duration in milliseconds: 907,000 is shown as "15min 07s".
   */
  time: number;
}

/** Returns the rank with `share` in brackets behind it. Players without a rank get only `share`. */
const rankText = (ranking: number, share: string): string => (ranking ? `${ranking} (${share})` : share);

/**
 * The floor is compared with `> 0` because `floor && …` would put the number 0 itself among the
 * children.
 */
const WeekRankRow = ({ title, percent, ranking, floor, time }: WeekRankRowProps) => (
  <Row skin="row" gap={16} style={{ height: floor ? 124 : 84, paddingHorizontal: 22, paddingBottom: 4 }}>
    <Column grow={1} gap={8}>
      <Label look="heading" text={title} />
      {floor > 0 && (
        <Row gap={14}>
          <Label look="heavy" color={muted} text={`${floor} Floor`} />
          <Row gap={5}>
            <Icon icon="time" size={26} />
            <Label look="caption" color={muted} text={DateUtils.formatChallengeDuration(time)} />
          </Row>
        </Row>
      )}
    </Column>
    {percent ? (
      <Column align="flex-end" gap={6}>
        <Row gap={8}>
          <Label color={muted} text="Rank:" />
          <Label look="step" text={`${ranking}`} />
        </Row>
        <Label look="heavy" color={color.gold7} text={rewardRangeText(percent)} />
      </Column>
    ) : (
      <Label look="heavy" color={muted} text={rankText(ranking, 'Unranked')} />
    )}
  </Row>
);

/** Dialog with the player's rank in the great realm, for this week and the last one. */
export class FubenWeekRankDlg extends BaseDialog {
  private readonly best = new FubenWeekRankTopItem();
  private readonly txtPlace = make(Label, { name: 'weekRealm', look: 'nameTag', color: textColor.ink.gold });
  private readonly own = make(Row, { gap: 10, justify: 'center', style: { height: 60 } });
  private readonly hint = make(Label, { look: 'small', color: muted, align: 'center' });
  private readonly weeks = make(Column, { gap: 12 });
  /**
   * Percentage from the latest answer. It is 0 until one arrives, and with 0 the rewards dialog
   * highlights no row.
   */
  private percent = 0;

  view = () => {
    this.best.over = (
      <Column align="center" gap={6} style={{ position: 'absolute', left: 0, right: 0, top: 18 }}>
        {this.txtPlace}
        <Label look="nameTag" color={textColor.ink.text} text="The five best players this week" />
      </Column>
    );
    return (
      <DialogFrame title="Weekly Rank (M+)" onClose={this.onClickCloseBtn} pageStyle={{ gap: 16 }}>
        {this.best}
        <Column>
          {this.own}
          {this.hint}
        </Column>
        {this.weeks}
        <Foot
          line={
            <Row justify="center">
              <Label look="small" color={muted} text="Rank resets weekly" />
            </Row>
          }
        >
          <Button name="btnRewards" text="Weekly Rank Rewards" grow={1} onTap={() => this.showRewards()} />
        </Foot>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    // A bare reference to a method loses its `this`, so the dialog goes along as the third
    // argument.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, this.refresh, this);
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_805, {}, (week) => this.showWeek(week));
  }

  /**
   * `curRank` is the percentage and `curRanking` the position. With 3 and 12, the player's own
   * line reads "12 (3%)", and the chip says "Rank: Top 5%" if the reward table has a range from 1
   * to 5.
   */
  private showWeek(week: Body<'DmjWeekRank'>): void {
    const { mapId, curRank, curRanking, players } = week;
    this.percent = curRank;
    const place = fubenTable.get(mapId)?.name ?? '';
    this.txtPlace.text = `Week Realm: ${place}`;
    this.hint.text = `To be ranked, clear a floor of ${place}`;
    // Only a player without a percentage needs to be told how to get one.
    this.hint.visible = !curRank;
    this.best.mapId = mapId;
    this.best.init(players);
    // Rank 0 can still give "None", since a range that starts at 0 includes it; the chip is then
    // in the muted style. A percentage outside the ranges of the table gives an empty text, and no
    // chip is made.
    const band = topPercentText(curRank);
    this.own.replaceChildren([
      <Label look="heading" color={muted} text="My rank:" />,
      <Label name="myRank" look="step" text={rankText(curRanking, percentText(curRank))} />,
      band && (
        <Row name="band" skin={curRank ? 'chipGreen' : 'chip'} style={{ height: 40, paddingHorizontal: 14 }}>
          <Label look="heavy" color={curRank ? good : muted} text={`Rank: ${band}`} />
        </Row>
      ),
    ]);
    // Both rows come from the same answer but from separate fields, so last week can have a rank
    // while this week has none.
    this.weeks.replaceChildren([
      <WeekRankRow
        title="This Week"
        percent={curRank}
        ranking={curRanking}
        floor={week.curWeekCeng}
        time={week.curWeekTime}
      />,
      <WeekRankRow
        title="Last Week"
        percent={week.lastRank}
        ranking={week.lastRanking}
        floor={week.lastWeekCeng}
        time={week.lastWeekTime}
      />,
    ]);
  }

  private showRewards(): void {
    // Passes the percentage, not the position, because the rewards dialog searches for the range
    // that contains it: 3 highlights the row from 1 to 5.
    LayerManager.showDlgById(DialogName.FubenRankRewardDlg, this.percent);
  }
}

import { MyUtils } from '../../../core/my-utils';
import { Outcome as OutcomeScene } from '../../../dungeon/run/results/outcome';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import type { Answers } from '../../../net/message-proto';
import { duel } from '../../../social/guild/duel';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup, TapToClose } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import type { PlayerLook } from '../../../ui/model/user-model-comp';
import { makeCell } from '../../../ui/rewards/item-strip';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { FighterCard } from '../../fights/fighter-card';
import { lookOf } from '../../fights/looks';
import { personOf } from '../../fights/side-result';
import { Total } from '../../fights/total';
import { Outcome, outcomeLabel } from '../outcomes';
import { roundSides } from './rounds';

type DuelReport = Answers[1110];
type Side = DuelReport['attacker'];

const DIALOG_WIDTH = 706;
const STAGE_HEIGHT = 330;
const CELL_SIZE = 84;
const { muted } = textColor.vellum;
const outcomeNames = { [Outcome.WIN]: 'victory', [Outcome.LOSS]: 'defeat', [Outcome.DRAW]: 'draw' } as const;

const RoundCard = ({ round: { roundNumber, outcome } }: { round: DuelReport['detail'][number] }) => {
  const { text, color, picture } = outcomeLabel(outcome);
  return (
    <Row
      skin={outcome === Outcome.WIN ? 'rowOwn' : 'row'}
      gap={8}
      grow={1}
      justify="center"
      style={{ height: 84, paddingBottom: 4 }}
    >
      <Image frame={picture} style={{ width: 46, height: 46 }} />
      <Column>
        <Label look="small" color={muted} text={`Round ${roundNumber}`} />
        <Label look="heading" color={color} text={text} />
      </Column>
    </Row>
  );
};

const outcomeMarkStyle = { position: 'absolute', right: -4, top: -54, width: 42, height: 42 } as const;

interface SideCardProps {
  side: NonNullable<Side>;
  stars: number;
  power: number;
  hasWon: boolean;
  /** Whether the fight was a draw: then neither card is green. */
  isDraw: boolean;
  /** Role of the side in the fight, as text: attacker or defender. */
  part: string;
}

const SideCard = ({ side, stars, power, hasWon, isDraw, part }: SideCardProps) => (
  <FighterCard who={personOf(side)} isOwn={hasWon && !isDraw} levelMark="">
    <Image frame={hasWon ? 'jingjichang_icon_05' : 'jingjichang_icon_04'} style={outcomeMarkStyle} />
    <Label look="caption" color={muted} text={part} />
    <Total icon="levelUp" text={`Stars: ${stars}`} size="large" />
    <Total icon="power" text={`Team power: ${MyUtils.formatNum2(power)}`} size="large" />
  </FighterCard>
);

/** Dialog with the result of a challenge in the guild duel: three rounds, the stars, and the rewards. */
export class GuildBattleResultDlg extends BaseDialog<DuelReport> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private report?: DuelReport;
  private readonly stage = make(Box, { style: { alignSelf: 'stretch', height: STAGE_HEIGHT } });
  private readonly rounds = make(Row, { gap: 10, style: { alignSelf: 'stretch' } });
  private readonly cards = make(Row, { gap: 12, align: 'stretch', style: { alignSelf: 'stretch' } });
  private readonly items = make(Row, { gap: 9, justify: 'center', style: { flexWrap: 'wrap' } });

  view = () => (
    <Column align="center" gap={20}>
      <Popup
        title="Battle Report"
        onTap={this.onClickCloseBtn}
        style={{ width: DIALOG_WIDTH }}
        pageStyle={{ padding: 24, gap: 14 }}
      >
        {[this.stage, this.rounds, this.cards, this.items]}
        <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>
          <Button
            name="button_Info"
            text="Detail"
            grow={1}
            onTap={() => LayerManager.showDlgById(DialogName.GuildPKResultInfoDlg, this.report)}
          />
        </Row>
      </Popup>
      <TapToClose />
    </Column>
  );

  override refresh(report?: DuelReport): void {
    if (!report) {
      this.close();
      return;
    }
    this.report = report;
    const { resultType, itemList, attacker, defender, detail } = report;
    const hasWon = resultType === Outcome.WIN;
    const isDraw = resultType === Outcome.DRAW;
    const [heroes, rivals] = [fighterLooks(attacker, 0), fighterLooks(defender, 1)];
    this.stage.replaceChildren(
      make(OutcomeScene, {
        grow: 1,
        end: outcomeNames[resultType as keyof typeof outcomeNames] ?? 'draw',
        heroes,
        rivals,
        fallen: hasWon ? rivals : resultType === Outcome.LOSS ? heroes : [],
      }),
    );
    this.rounds.replaceChildren(
      detail.toSorted((a, b) => a.roundNumber - b.roundNumber).map((round) => <RoundCard round={round} />),
    );
    this.cards.replaceChildren([
      attacker && (
        <SideCard
          side={attacker}
          stars={report.attackerStarNum}
          power={report.attackerZhanli}
          hasWon={hasWon}
          isDraw={isDraw}
          part={isDraw ? 'Attacker, stopped' : 'Attacker'}
        />
      ),
      defender && (
        <SideCard
          side={defender}
          stars={report.defenderStarNum}
          power={report.defenderZhanli}
          hasWon={!hasWon}
          isDraw={isDraw}
          part={isDraw ? 'Defender, held out' : 'Defender'}
        />
      ),
    ]);
    this.items.visible = itemList.length > 0;
    this.items.replaceChildren(itemList.map((item, i) => makeCell(item, CELL_SIZE, i)));
  }

  /** Closes the fight behind this dialog, too. */
  override preClose(): void {
    ArenaPkManager.getInstance().closeFight();
  }
}

/** Looks of a side's figures. A player who has sent others to fight is represented by one of them. */
function fighterLooks(side: Side, index: 0 | 1): PlayerLook[] {
  const rounds = duel.fighters?.guildCrossRankInfo ?? [];
  const team = rounds.flatMap((round) => roundSides(round)[index].fighters);
  const look = lookOf(side ?? {}) ?? lookOf(team.find(({ name }) => name === side?.name) ?? team[0] ?? {});
  return look ? [look] : [];
}

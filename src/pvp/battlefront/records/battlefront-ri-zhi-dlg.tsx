/*
 * Shows past battles as a log, with one `BattleRow` for each battle. `refresh` copies the battles
 * from the server's message into the `DayLog`, which calls back for the row of an entry. A row
 * works out the result and the player's own team from the battle itself, and its detail button
 * passes the same battle on to the info dialog.
 */
import { MyUtils } from '../../../core/my-utils';
import { DateUtils } from '../../../core/time/date-utils';
import { DateDisplay } from '../../../core/time/time-display';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { Comrade } from '../../fights/comrades';
import { DayLog } from '../../fights/day-log';
import { LogLength } from '../../fights/log-length';
import { type Battle, battleResult, ownTeam, type StatKey, statColumns, teamsIn, teamTotal } from './battles';
import { SignedChange } from './change';

const { good, bad, muted, text } = textColor.vellum;
const resultTexts = { victory: ['WIN', good], draw: ['DRAW', text], defeat: ['LOSE', bad] } as const;
/**
 * Statistics below each battle, in this order. Their labels come from `statColumns` through the
 * shared key, so the log and the info dialog use the same short words.
 */
const statIcons: readonly (readonly [StatKey, IconName])[] = [
  ['killCount', 'hit'],
  ['deathCount', 'fallen'],
  ['cureCount', 'heart'],
  ['hurtCount', 'strengthPotion'],
];

/** Row of the log with one battle: its result, the player's team, and the team's statistics. */
const BattleRow = ({ battle }: { battle: Battle }) => {
  // An unknown battle type counts as a defeat in `battleResult`, so `end` is always a key of
  // `resultTexts`.
  const end = battleResult(battle);
  const [word, color] = resultTexts[end];
  // Undefined when no team contains the player's id. The row then has no portraits and its totals
  // are 0.
  const team = ownTeam(teamsIn(battle.battlefieldData));
  // The log entry already holds the teams, so with `rizhi` the info dialog draws from `data` and
  // sends no request.
  const look = () => LayerManager.showDlgById(DialogName.BattlefrontRiZhiInfoDlg, { type: 'rizhi', data: battle });
  return (
    <Column skin={end === 'victory' ? 'rowOwn' : 'row'} gap={8} style={{ padding: 14, paddingBottom: 16 }}>
      <Row gap={12}>
        <Column gap={2} style={{ width: 104 }}>
          <Label look="step" color={color} text={word} />
          <Label
            look="small"
            color={muted}
            text={DateUtils.formatTime2Date(battle.pvpStartTime, DateDisplay.DISPLAY_2)}
          />
        </Column>
        {team?.teamData.map(({ playerInfo }) => {
          // Without a player message the slot of 86 pixels stays empty, so the other members keep
          // their places.
          const player = playerInfo?.playerMsg;
          return (
            <Row style={{ width: 86 }}>
              {player && <Comrade who={personOf(player)} power={player.zhanli} isPale={end === 'defeat'} size={66} />}
            </Row>
          );
        })}
        <Column gap={2} grow={1}>
          <Label look="small" color={muted} text="Honour" />
          <SignedChange icon="battleHonour" by={battle.honor} />
          <Label look="small" color={muted} text="Points" />
          <SignedChange icon="arena" by={battle.points} />
        </Column>
        <Column align="center" gap={2}>
          <IconButton name="button_info" icon="view" onTap={look} />
          <Label look="small" color={muted} text="Detail" />
        </Column>
      </Row>
      <Row justify="space-between" style={{ paddingHorizontal: 4 }}>
        {statIcons.map(([deed, icon]) => (
          <Row gap={5}>
            <Icon icon={icon} size={26} />
            <Label look="small" color={muted} text={statColumns.find(({ key }) => key === deed)?.short ?? ''} />
            <Label look="heavy" text={MyUtils.formatNum2(team ? teamTotal(team, deed) : 0)} />
          </Row>
        ))}
      </Row>
    </Column>
  );
};

/** Dialog with the battles of the last days. */
export class BattlefrontRiZhiDlg extends BaseDialog<Body<'BattlefrontLog'>> {
  private readonly log = new DayLog<Battle & { timestamp: number }>((battle) => <BattleRow battle={battle} />);

  view = () => (
    <DialogFrame title="Log" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 22 }}>
      {this.log}
      <LogLength />
    </DialogFrame>
  );

  override refresh(log?: Body<'BattlefrontLog'>): void {
    // The battle's start time doubles as the `timestamp` that the entries need. A call without a
    // log leaves the earlier entries in place.
    if (log) this.log.entries = log.logInfoList.map((battle) => ({ ...battle, timestamp: battle.pvpStartTime }));
  }
}

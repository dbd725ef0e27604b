import { MyUtils } from '../../../core/my-utils';
import { DateUtils } from '../../../core/time/date-utils';
import { DateDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { DayLog } from '../../fights/day-log';
import { type Battle, type Deed, endOf, type Member, ownTeam, sumOf, teamsIn } from './battles';
import { Change } from './change';

const { good, bad, muted, text } = textColor.vellum;
const words = { victory: ['WIN', good], draw: ['DRAW', text], defeat: ['LOSE', bad] } as const;
const signs: readonly (readonly [Deed, IconName])[] = [
  ['killCount', 'power'],
  ['deathCount', 'fallen'],
  ['cureCount', 'heart'],
  ['hurtCount', 'strengthPotion'],
];

const Face = ({ who: { playerInfo }, isPale }: { who: Member; isPale: boolean }) => {
  const head = make(Head, { size: 66, away: isPale });
  const person = playerInfo?.playerMsg && personOf(playerInfo.playerMsg);
  if (person) head.show(person);
  return (
    <Column align="center" gap={1} style={{ width: 86 }}>
      {head}
      <Label look="small" text={person?.name ?? ''} fit />
    </Column>
  );
};

/** A battle: how it ended, with whom, and what they have done together. */
const BattleRow = ({ battle }: { battle: Battle }) => {
  const end = endOf(battle);
  const [word, color] = words[end];
  const team = ownTeam(teamsIn(battle.battlefieldData));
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
        {team?.teamData.map((who) => (
          <Face who={who} isPale={end === 'defeat'} />
        ))}
        <Column gap={6} grow={1}>
          <Change icon="battleHonour" by={battle.honor} />
          <Change icon="arena" by={battle.points} />
        </Column>
        <IconButton name="button_info" icon="view" onTap={look} />
      </Row>
      <Row justify="space-between" style={{ paddingHorizontal: 4 }}>
        {signs.map(([deed, icon]) => (
          <Row gap={5}>
            <Icon icon={icon} size={26} />
            <Label look="heavy" text={MyUtils.formatNum2(team ? sumOf(team, deed) : 0)} />
          </Row>
        ))}
      </Row>
    </Column>
  );
};

/** The battles of the last days. */
export class BattlefrontRiZhiDlg extends BaseDialog<Body<'BattlefrontLog'>> {
  private readonly log = new DayLog<Battle & { timestamp: number }>((battle) => <BattleRow battle={battle} />);

  view = () => (
    <DialogFrame title="Log" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 22 }}>
      {this.log}
      <Label look="caption" color={muted} align="center" text="20 records in 7d" />
    </DialogFrame>
  );

  override refresh(log?: Body<'BattlefrontLog'>): void {
    if (log) this.log.entries = log.logInfoList.map((battle) => ({ ...battle, timestamp: battle.pvpStartTime }));
  }
}

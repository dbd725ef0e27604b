import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { motion } from '../../../ui/kit/appear';
import { Column, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { DialogFrame } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { color, textColor, type } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../../ui/model/person-of';
import { PartyScene } from '../../party-scene';
import { fubenTable } from '../../tables';
import './icons';

type FloorReport = Body<'MjPassInfo'>;
type Member = FloorReport['playerInfo'][number];

/** Seconds in which taps don't close the dialog, as they were meant for the fight. */
const IGNORE_TAPS_SECONDS = 1;
/** Seconds in which the team steps forward, and then those in which the floor's number drops in. */
const TEAM_STEP_SECONDS = 0.22;
/** Font size of the floor's number, the same as that of the new level after a level-up. */
const FLOOR_FONT_SIZE = 96;

/** Formats the duration of a floor. Hours have no leading zero, as floors rarely take that long. */
const formatClearTime = (ms: number): string => MyUtils.formatTime(ms / 1000).replace(/^0(?=\d:\d\d:)/, '');

const ReportValue = ({ icon, title, text }: { icon: IconName; title: string; text: string }) => (
  <Row skin="row" gap={16} style={{ flexGrow: 1, flexBasis: 0, height: 106, paddingHorizontal: 14, paddingBottom: 6 }}>
    <Icon icon={icon} size={56} />
    <Column>
      <Label look="caption" color={textColor.vellum.muted} text={title} />
      <Label look="heading" text={text} />
    </Column>
  </Row>
);

function makeMemberRow({ playerMsg, reliveTime }: Member) {
  if (!playerMsg) return null;
  const person = personOf(playerMsg);
  const head = make(Head, { size: 68 });
  head.show(person);
  const { good, bad } = textColor.vellum;
  return (
    <Row skin="row" gap={10} style={{ height: 86, paddingLeft: 14, paddingRight: 18, paddingBottom: 6 }}>
      {head}
      <VocationSign vocation={person.vocation} />
      <Row gap={10} grow={1}>
        <Label look="heading" text={person.name} fit />
        <Chip text={`lv.${person.level}`} />
      </Row>
      <Icon icon="deaths" size={34} />
      <Label look="heading" color={reliveTime ? bad : good} text={`${reliveTime}`} />
    </Row>
  );
}

/** Report after a floor of the great realm: the floor's number, the time, and how often each member had to revive. */
export class FubenMJPassInfoDlg extends BaseDialog<FloorReport> {
  private readonly sheet = make(Column, { gap: 12, grow: 1 });
  private readonly frame = make(DialogFrame, { onTap: () => this.onClickCloseBtn(), children: this.sheet });
  private acceptsTaps = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.scheduleOnce(() => {
      this.acceptsTaps = true;
    }, IGNORE_TAPS_SECONDS);
  }

  override refresh(report?: FloorReport): void {
    if (!report) return;
    const { ceng, time, deathCount, mapId, isChallenge, playerInfo } = report;
    const row = fubenTable.get(mapId);
    if (row) this.frame.title = `${isChallenge === 1 ? '[Challenge] ' : ''}${row.name}`;
    const party = playerInfo.flatMap((member) => {
      const { playerMsg } = member;
      if (!playerMsg) return [];
      return {
        look: { ...member, playerMsg },
        name: personOf(playerMsg).name,
        isSelf: playerMsg.id === GlobalData.selfId,
      };
    });
    this.sheet.replaceChildren([
      <PartyScene mapId={mapId} party={party} over={this.makeFloor(ceng)} />,
      <Row gap={8}>
        <ReportValue icon="time" title="Clear Time:" text={formatClearTime(time)} />
        <ReportValue icon="deaths" title="Death:" text={`${deathCount}`} />
      </Row>,
      <Column gap={6}>{playerInfo.map(makeMemberRow)}</Column>,
      <Row justify="center" style={{ height: 44 }}>
        <Label look="small" color={textColor.vellum.muted} text="Tap to close" />
      </Row>,
    ]);
  }

  override onClickCloseBtn(): void {
    if (this.acceptsTaps) this.close();
  }

  /** Makes the floor's number, which drops in when the team has stepped forward. */
  private makeFloor(floor: number) {
    const words = make(Label, { name: 'floor', look: 'triumph', color: color.gold3, text: `${floor}F` });
    words.font = { ...type.triumph, size: FLOOR_FONT_SIZE };
    if (!motion.isReduced) {
      words.node.alpha = 0;
      words.node.scale.set(1.4);
      animate(words.node, this)
        .delay(TEAM_STEP_SECONDS)
        .to(TEAM_STEP_SECONDS, { alpha: 1, scale: 1 }, 'backOut')
        .start();
    }
    return (
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 18 }}>
        {words}
      </Row>
    );
  }
}

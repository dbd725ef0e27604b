import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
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

type Report = Body<'MjPassInfo'>;
type Member = Report['playerInfo'][number];

/** Seconds in which a tap that was meant for the fight closes nothing. */
const HASTE = 1;
/** Seconds that the party needs to step forward, and the number to drop in after it. */
const STEP = 0.22;
/** Of the number, which is as large as a new level. */
const LARGE = 96;

/** Hours aren't padded: a floor hardly takes that long. */
const clearTime = (ms: number): string => MyUtils.formatTime(ms / 1000).replace(/^0(?=\d:\d\d:)/, '');

const Figure = ({ icon, title, text }: { icon: IconName; title: string; text: string }) => (
  <Row skin="row" gap={16} style={{ flexGrow: 1, flexBasis: 0, height: 106, paddingHorizontal: 14, paddingBottom: 6 }}>
    <Icon icon={icon} size={56} />
    <Column>
      <Label look="caption" color={textColor.vellum.muted} text={title} />
      <Label look="heading" text={text} />
    </Column>
  </Row>
);

function makeRow({ playerMsg, reliveTime }: Member) {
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

/** A floor of the great realm is cleared: how high, how fast, and who had to get up how often. */
export class FubenMJPassInfoDlg extends BaseDialog<Report> {
  private readonly sheet = make(Column, { gap: 12, grow: 1 });
  private readonly frame = make(DialogFrame, { onTap: () => this.onClickCloseBtn(), children: this.sheet });
  private isRead = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.scheduleOnce(() => {
      this.isRead = true;
    }, HASTE);
  }

  override refresh(report?: Report): void {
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
    this.sheet.refill([
      <PartyScene mapId={mapId} party={party} over={this.makeFloor(ceng)} />,
      <Row gap={8}>
        <Figure icon="time" title="Clear Time:" text={clearTime(time)} />
        <Figure icon="deaths" title="Death:" text={`${deathCount}`} />
      </Row>,
      <Column gap={6}>{playerInfo.map(makeRow)}</Column>,
      <Row justify="center" style={{ height: 44 }}>
        <Label look="small" color={textColor.vellum.muted} text="Tap to close" />
      </Row>,
    ]);
  }

  override onClickCloseBtn(): void {
    if (this.isRead) this.close();
  }

  /** It drops in when the party stands there. */
  private makeFloor(floor: number) {
    const words = make(Label, { name: 'floor', look: 'triumph', color: color.gold3, text: `${floor}F` });
    words.font = { ...type.triumph, size: LARGE };
    if (!motion.isReduced) {
      words.node.alpha = 0;
      words.node.scale.set(1.4);
      move(words.node, this).delay(STEP).to(STEP, { alpha: 1, scale: 1 }, 'backOut').start();
    }
    return (
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 18 }}>
        {words}
      </Row>
    );
  }
}

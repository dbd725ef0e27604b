import { withCommas } from '../../../core/my-utils';
import { toTeamMember } from '../../../dungeon/team-member';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { duelJobTable } from '../tables';

/** Member of the opposing guild who can be challenged. */
export type Rival = Body<'GuildDuelFoe'>;

/** Number of defeats after which an opponent is out. */
const MAX_DEFEATS = 3;
export const isDefeated = ({ lost }: Rival): boolean => lost >= MAX_DEFEATS;

const FOOTER_HEIGHT = 62;
/** Height in pixels of a figure at map scale, with some space above the head. */
const FIGURE_HEIGHT = 184;
const FRAME_OFFSET = -4;

const paintGround = (width: number, height: number): Drawing => {
  const floor = height - FOOTER_HEIGHT;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, floor, '#6E3358', '#C9686C', '#F2B08C') },
    {
      d: `M0 ${floor - 34}Q${width * 0.3} ${floor - 66} ${width * 0.6} ${floor - 38}T${width} ${floor - 46}V${height}H0Z`,
      fill: '#8C4460',
    },
    { d: rect(0, floor - 16, width, FOOTER_HEIGHT + 16), fill: '#5C2C4C' },
    { d: circle(width / 2, floor - 6, 62, 15), fill: '#F4E3BA' },
    { d: circle(width / 2, floor - 6, 52, 11), line: '#C99A4A', width: 2 },
    { d: rect(0, floor + 8, width, FOOTER_HEIGHT - 8), fill: '#161C38', alpha: 0.62 },
  ];
};

/** Card of an opponent. A tap chooses him. */
export class RivalCard extends Box {
  private readonly figure = new UserModelComp();
  private readonly txtName = make(Label, { look: 'nameTag', color: textColor.ink.text, fit: true });
  private readonly txtPower = make(Label, { look: 'bar', color: textColor.ink.gold });
  private readonly spJob = make(Image, {
    name: 'spJob',
    style: { position: 'absolute', left: 8, top: 8, width: 36, height: 36 },
  });
  private readonly hearts = Array.from({ length: MAX_DEFEATS }, () => make(Icon, { icon: 'life', size: 26 }));
  private readonly frame = make(Box, {
    skin: 'selection',
    visible: false,
    style: { position: 'absolute', left: FRAME_OFFSET, right: FRAME_OFFSET, top: FRAME_OFFSET, bottom: FRAME_OFFSET },
  });
  private shownId = '';

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    <Scene makeDrawing={paintGround} />,
    this.figure,
    this.spJob,
    <Column gap={2} style={{ position: 'absolute', right: 10, top: 12 }}>
      {this.hearts}
    </Column>,
    <Column align="center" gap={2} style={{ position: 'absolute', left: 8, right: 8, bottom: 6 }}>
      {this.txtName}
      <Row gap={3}>
        <Icon icon="power" size={22} />
        {this.txtPower}
      </Row>
    </Column>,
    this.frame,
  ];

  override onResize(width: number, height: number): void {
    const { node } = this.figure;
    const scale = (height - FOOTER_HEIGHT) / FIGURE_HEIGHT;
    node.position.set(width / 2, height - FOOTER_HEIGHT - 4);
    node.scale.set(-scale, scale);
  }

  /** `own`: power of the player's team. */
  show(rival: Rival | undefined, isChosen: boolean, own: number): void {
    const who = rival?.playerInfo && toTeamMember(rival.playerInfo);
    // Cards without an opponent keep their space.
    this.node.alpha = !who ? 0 : isDefeated(rival!) ? 0.5 : 1;
    this.frame.visible = isChosen && !!who;
    this.isSelected = isChosen;
    if (!rival || !who) return;
    if (who.id !== this.shownId) this.figure.showPlayer(who.look);
    this.shownId = who.id;
    this.txtName.text = who.name;
    this.txtPower.text = withCommas(who.power);
    this.txtPower.color = textColor.ink[who.power > own ? 'bad' : 'gold'];
    this.spJob.frame = duelJobTable.get(rival.job)?.icon ?? '';
    for (const [i, heart] of this.hearts.entries()) heart.tint = i < MAX_DEFEATS - rival.lost ? '#FFFFFF' : '#3A2444';
  }
}

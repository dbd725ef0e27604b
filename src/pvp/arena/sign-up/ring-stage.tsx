import { withCommas } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { circle, type Drawing } from '../../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../../ui/kit/box';
import type { Person } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { ownLook, type PlayerLook, UserModelComp } from '../../../ui/model/user-model-comp';
import { lookOf } from '../../fights/looks';
import { paintRing } from '../../fights/ring-art';
import { personOf } from '../../fights/side-result';

export type SignedRole = Body<'ArenaRankPlayer'>;

interface Contestant extends Pick<Person, 'name' | 'level' | 'vocation'> {
  power: number;
  look?: PlayerLook;
}

const contestantFrom = (role: SignedRole): Contestant => ({ ...personOf(role), power: role.fight, look: lookOf(role) });

/** The player's own character, before he signs up. */
function ownContestant(): Contestant {
  const { name, level, vocation, netData } = GlobalData.playerData;
  return { name, level, vocation, power: netData.getNumber(NET_ATT.net_zhanli), look: ownLook() };
}

const STAGE_HEIGHT = 440;
/** Pixels from the lower edge of the stage to the feet of the figures. */
const FEET_OFFSET = 92;
const FIGURE_SCALE = 1.78;
const FIGURE_WIDTH = 208;
const EMPTY_STONE_OPACITY = 0.4;

/** Horizontal positions of the stones as shares of the width, for a number of characters. */
export const stonePositionsFor = (count: number): readonly number[] => (count > 1 ? [0.18, 0.5, 0.82] : [0.5]);

/** Style that centres an element at a share of the width. */
export const centeredColumnStyle = (part: number, width = FIGURE_WIDTH) =>
  ({ position: 'absolute', left: `${part * 100}%`, width, marginLeft: -width / 2 }) as const;

const paintStones =
  (places: readonly number[], taken: number) =>
  (width: number, height: number): Drawing => [
    ...paintRing(width, height, { x: width / 2, y: height * 0.8, wide: width * 0.62, high: height * 0.3 }),
    ...places.flatMap((part, i): Drawing => {
      const alpha = i < taken ? 1 : EMPTY_STONE_OPACITY;
      return [
        { d: circle(width * part, height - FEET_OFFSET + 8, 84, 23), fill: '#8C5F3A', alpha: 0.7 * alpha },
        { d: circle(width * part, height - FEET_OFFSET, 84, 23), fill: '#F4E3BA', alpha },
        { d: circle(width * part, height - FEET_OFFSET, 72, 17), line: '#C99A4A', width: 3, alpha },
      ];
    }),
  ];

/** Character on his stone, with name, level and power. All characters face the middle. */
const ContestantOnStone = ({ who, part }: { who: Contestant; part: number }) => {
  const { name, level, vocation, power, look } = who;
  const figure = new UserModelComp();
  figure.node.position.set(FIGURE_WIDTH / 2, 0);
  figure.node.scale.set(part > 0.5 ? -FIGURE_SCALE : FIGURE_SCALE, FIGURE_SCALE);
  figure.showPlayer(look);
  return (
    <Column align="center" style={{ ...centeredColumnStyle(part), top: STAGE_HEIGHT - FEET_OFFSET, paddingTop: 28 }}>
      {figure}
      <Row gap={4} justify="center" style={{ maxWidth: FIGURE_WIDTH }}>
        <VocationSign vocation={vocation} />
        <Label look="motto" color={textColor.ink.title} text={name} fit />
      </Row>
      <Row gap={4}>
        <Label look="bar" color={textColor.ink.text} text={`lv.${level}`} />
        <Icon icon="power" size={22} style={{ marginLeft: 6 }} />
        <Label look="bar" color={textColor.ink.text} text={withCommas(power)} />
      </Row>
    </Column>
  );
};

/** Ring before the fights, with a stone for each character that can sign up. Free stones are pale. */
export class RingStage extends Box {
  private readonly painting = new Scene();
  private readonly contestants = new Box();

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', height: STAGE_HEIGHT };
    this.append([this.painting, this.contestants]);
    this.contestants.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
  }

  /** `isJoining`: the player's character is shown as well, though he hasn't signed up yet. */
  show(count: number, roles: readonly SignedRole[], isJoining: boolean): void {
    const places = stonePositionsFor(count);
    const all = [...roles.map(contestantFrom), ...(isJoining ? [ownContestant()] : [])].slice(0, places.length);
    this.painting.makeDrawing = paintStones(places, all.length);
    this.contestants.replaceChildren(all.map((who, i) => <ContestantOnStone who={who} part={places[i]!} />));
  }
}
